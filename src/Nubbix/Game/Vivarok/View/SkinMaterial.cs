namespace Nubbix.Game.Vivarok.View;

/// <summary>The pet's skin: the model says where which colour goes, the material which colour that is, and how dirty it is.</summary>
public static class SkinMaterial
{
    /// <summary>No grime anywhere.</summary>
    public static readonly Texture Clean = new(1, 1, [0, 0, 0, 0]);

    private static readonly Shader Shader = new("skin", """
        uniform vec3 Body, Belly, Tips, Cheeks, Mouth;
        uniform sampler2D _DirtMaskFrom, _DirtMaskTo;
        uniform float _DirtMaskLerp, _DirtIntensity;

        float share(float mask) { return smoothstep(0.38, 0.62, mask); }

        void surface(inout Surface s)
        {
            s.color.rgb = mix(Body, Belly, share(vertexColor.r));
            s.color.rgb = mix(s.color.rgb, Tips, share(vertexColor.g));
            s.color.rgb = mix(s.color.rgb, Cheeks, share(vertexColor.b));

            float grime = mix(texture(_DirtMaskFrom, uv).a, texture(_DirtMaskTo, uv).a, _DirtMaskLerp) * _DirtIntensity * share(vertexColor.a);
            s.color.rgb = mix(s.color.rgb, vec3(0.45, 0.33, 0.2), grime * 0.8);
            s.gloss *= 1.0 - 0.8 * grime;
            s.color.rgb = mix(Mouth, s.color.rgb, share(vertexColor.a));
        }
        """);

    /// <summary>The pet as it was born.</summary>
    public static Material Blue() => Create(Color.Hex("45B8F2"), Color.Hex("FFF1DC"), Color.Hex("FF9A7A"), Color.Hex("FF8FA0"));

    public static Material Create(Color body, Color belly, Color tips, Color cheeks)
    {
        var material = new Material(Shader) { Gloss = 0.35f };
        material.Set("Body", body);
        material.Set("Belly", belly);
        material.Set("Tips", tips);
        material.Set("Cheeks", cheeks);
        material.Set("Mouth", Color.Hex("7A1F45"));
        material.Set("_DirtMaskFrom", Clean);
        material.Set("_DirtMaskTo", Clean);
        material.Set("_DirtIntensity", 1);
        return material;
    }
}
