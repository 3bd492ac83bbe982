using System.Collections.Concurrent;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Vivarok.View;

/// <summary>Creates the pet's skin material. Vertex colours mark the body regions, a SkinPaint colours them, and mask textures add grime.</summary>
public static class SkinMaterial
{
    /// <summary>The value in a grime mask's red and green channels that means a gradient of zero.</summary>
    public const byte Even = 128;

    /// <summary>A grime mask without any grime.</summary>
    public static readonly Texture Clean = new(1, 1, [Even, Even, 0, 0]);

    /// <summary>Shader cache by source code, so that skins without a pattern share one shader.</summary>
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
            // the UVs are a front projection that spans the width and height of the pet
            vec2 at = vec2((uv.x - 0.5) * 6.84, (1.0 - uv.y) * 6.37);
            paint(at, vertexColor, seconds, s.color.rgb, s.gloss, s.glow);

            vec4 mud = mix(texture(_DirtMaskFrom, uv), texture(_DirtMaskTo, uv), _DirtMaskLerp);
            float depth = mud.a * _DirtIntensity;
            if (depth > 0.4)
            {
                // mud has a sharp outline, and a tilted normal at the edge so that it looks thick
                vec2 slope = (mud.rg - {{Even}}.0 / 255.0) * _DirtIntensity;
                float covered = smoothstep(0.46, 0.54, depth) * share(vertexColor.a);
                float edge = 1.0 - smoothstep(0.54, 0.85, depth);
                s.normal = normalize(s.normal + covered * edge * 1.65 * vec3(slope, 0.0));
                s.color.rgb = mix(s.color.rgb, mix(vec3(0.6, 0.41, 0.29), vec3(0.5, 0.33, 0.23), edge), covered);
                s.gloss = mix(s.gloss, 0.5, covered);
            }
            s.color.rgb = mix(Mouth, s.color.rgb, share(vertexColor.a));
        }
        """);
}
