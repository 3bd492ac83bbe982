namespace Nubbix.Game.Vivarok.View;

/// <summary>The pet's skin: the model says where which colour goes, the material which colour that is, and how dirty it is.</summary>
public static class SkinMaterial
{
    /// <summary>No grime anywhere.</summary>
    public static readonly Texture Clean = new(1, 1, [0, 0, 0, 0]);

    private static readonly Shader Plain = Patterned("skin", "");

    /// <summary>
    /// A skin with something painted on it. The code may change s.color.rgb, s.gloss and s.glow. It knows "at", the place on the pet as seen
    /// from the front (in units, x to the screen's right from the middle, y up from the floor), so that a pulled skin takes its pattern along,
    /// and how much of "belly", "tips" and "cheeks" is there.
    /// </summary>
    public static Shader Patterned(string name, string pattern) => new(name, $$"""
        uniform vec3 Body, Belly, Tips, Cheeks, Mouth;
        uniform sampler2D _DirtMaskFrom, _DirtMaskTo;
        uniform float _DirtMaskLerp, _DirtIntensity;

        float share(float mask) { return smoothstep(0.38, 0.62, mask); }

        // above 0 inside an ellipse
        float inside(vec2 at, vec2 middle, vec2 reach) { return 1.0 - length((at - middle) / reach); }

        // from 0 to 1, another one for each cell
        float chance(vec2 cell) { return fract(sin(dot(cell, vec2(12.9, 78.2))) * 43758.5); }

        vec2 turned(vec2 way, float angle) { return vec2(cos(angle) * way.x + sin(angle) * way.y, cos(angle) * way.y - sin(angle) * way.x); }

        // how far below its collar a place on a shirt is
        float collar(vec2 at) { return 1.62 + 0.15 * at.x * at.x - at.y; }

        // 1 on a shirt, out of which hands and feet look
        float shirt(vec2 at)
        {
            vec2 side = vec2(abs(at.x), at.y);
            float bare = max(inside(side, vec2(3.06, 1.4), vec2(0.56, 0.5)), inside(side, vec2(1.2, 0.3), vec2(1.0, 0.72)));
            return smoothstep(-0.02, 0.02, collar(at)) * (1.0 - smoothstep(-0.02, 0.02, bare));
        }

        void surface(inout Surface s)
        {
            float belly = share(vertexColor.r), tips = share(vertexColor.g), cheeks = share(vertexColor.b);
            s.color.rgb = mix(mix(mix(Body, Belly, belly), Tips, tips), Cheeks, cheeks);
            vec2 at = vec2((uv.x - 0.5) * 6.84, (1.0 - uv.y) * 6.37);
            {{pattern}}

            float grime = mix(texture(_DirtMaskFrom, uv).a, texture(_DirtMaskTo, uv).a, _DirtMaskLerp) * _DirtIntensity * share(vertexColor.a);
            s.color.rgb = mix(s.color.rgb, vec3(0.45, 0.33, 0.2), grime * 0.8);
            s.gloss *= 1.0 - 0.8 * grime;
            s.color.rgb = mix(Mouth, s.color.rgb, share(vertexColor.a));
        }
        """);

    /// <summary>The pet as it was born.</summary>
    public static Material Blue() => Create(Color.Hex("45B8F2"), Color.Hex("FFF1DC"), Color.Hex("FF9A7A"), Color.Hex("FF8FA0"));

    public static Material Create(Color body, Color belly, Color tips, Color cheeks, Shader? pattern = null)
    {
        var material = new Material(pattern ?? Plain) { Gloss = 0.35f };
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
