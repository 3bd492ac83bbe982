using System.Collections.Concurrent;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Vivarok.View;

/// <summary>The pet's skin: the model says where which colour goes, its paint which colour that is, and the material how dirty it is.</summary>
public static class SkinMaterial
{
    /// <summary>No grime anywhere.</summary>
    public static readonly Texture Clean = new(1, 1, [0, 0, 0, 0]);

    /// <summary>Skins without a pattern share one.</summary>
    private static readonly ConcurrentDictionary<string, Shader> Shaders = new();

    public static Material Create(SkinPaint paint)
    {
        var material = new Material(Shaders.GetOrAdd(paint.Code, code => Compile(paint.Name, code))) { Gloss = 0.35f };
        material.Set("Body", Color.Hex(paint.Body));
        material.Set("Belly", Color.Hex(paint.Belly));
        material.Set("Tips", Color.Hex(paint.Tips));
        material.Set("Cheeks", Color.Hex(paint.Cheeks));
        material.Set("Mouth", Color.Hex("7A1F45"));
        material.Set("_DirtMaskFrom", Clean);
        material.Set("_DirtMaskTo", Clean);
        material.Set("_DirtIntensity", 1);
        return material;
    }

    public static Material CreateBrows(SkinPaint paint) => new(Shader.Clay) { Color = Color.Hex(paint.Brows) };

    private static Shader Compile(string name, string paint) => new($"skin-{name}", $$"""
        uniform vec3 Mouth;
        uniform sampler2D _DirtMaskFrom, _DirtMaskTo;
        uniform float _DirtMaskLerp, _DirtIntensity;

        {{paint}}

        void surface(inout Surface s)
        {
            // the picture of the front is as large as the pet
            vec2 at = vec2((uv.x - 0.5) * 6.84, (1.0 - uv.y) * 6.37);
            paint(at, vertexColor, seconds, s.color.rgb, s.gloss, s.glow);

            float grime = mix(texture(_DirtMaskFrom, uv).a, texture(_DirtMaskTo, uv).a, _DirtMaskLerp) * _DirtIntensity * share(vertexColor.a);
            s.color.rgb = mix(s.color.rgb, vec3(0.45, 0.33, 0.2), grime * 0.8);
            s.gloss *= 1.0 - 0.8 * grime;
            s.color.rgb = mix(Mouth, s.color.rgb, share(vertexColor.a));
        }
        """);
}
