using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Customization;

/// <summary>Skins that are a whole costume.</summary>
public static class SkinPatterns
{
    /// <summary>The belly is a slice, the rest is peel.</summary>
    public static readonly Shader Melon = SkinMaterial.Patterned("skin-melon", """
        float wave = at.x * (1.0 + 0.1 * at.y) * 3.1 + 0.35 * sin(at.y * 5.0) + 0.2 * sin(at.y * 11.0);
        float stripe = smoothstep(0.2, 0.45, cos(wave)) * (1.0 - belly) * (1.0 - tips) * (1.0 - cheeks);
        s.color.rgb = mix(s.color.rgb, vec3(0.12, 0.5, 0.3), stripe * 0.85);

        float rind = smoothstep(0.3, 0.36, vertexColor.r) * (1.0 - smoothstep(0.6, 0.7, vertexColor.r));
        s.color.rgb = mix(s.color.rgb, vec3(0.96, 1.0, 0.82), rind);

        vec2 pitch = vec2(0.46, 0.4), cell = at / pitch;
        cell.x += 0.5 * mod(floor(cell.y), 2.0);
        float seed = smoothstep(0.0, 0.25, inside((fract(cell) - 0.5) * pitch, vec2(0.0), vec2(0.055, 0.095)));
        s.color.rgb = mix(s.color.rgb, vec3(0.2, 0.1, 0.14), seed * smoothstep(0.75, 0.8, vertexColor.r));
        """);

    /// <summary>A striped shirt up to the chin.</summary>
    public static readonly Shader Sailor = SkinMaterial.Patterned("skin-sailor", """
        vec3 skin = mix(mix(Body, Tips, tips), Cheeks, cheeks);
        vec3 cloth = mix(vec3(1.0, 0.98, 0.94), vec3(0.16, 0.25, 0.56), smoothstep(-0.08, 0.08, sin(collar(at) * 15.0)));
        s.color.rgb = mix(skin, cloth, shirt(at));
        s.gloss = mix(s.gloss, 0.05, shirt(at));
        """);

    /// <summary>Buttoned up to the chin, with moons on it.</summary>
    public static readonly Shader Pyjamas = SkinMaterial.Patterned("skin-pyjamas", """
        vec3 skin = mix(mix(Body, Tips, tips), Cheeks, cheeks);
        vec2 pitch = vec2(0.66, 0.46), cell = at / pitch;
        cell.x += 0.5 * mod(floor(cell.y), 2.0);
        vec2 way = (fract(cell) - 0.5) * pitch;
        float moon = smoothstep(0.0, 0.12, inside(way, vec2(0.0), vec2(0.13))) * (1.0 - smoothstep(0.0, 0.12, inside(way, vec2(0.07, 0.04), vec2(0.115))));
        float aside = abs(at.x);
        vec3 cloth = mix(vec3(0.27, 0.37, 0.78), vec3(1.0, 0.88, 0.42), moon * smoothstep(0.26, 0.3, aside));

        float piping = max(1.0 - smoothstep(0.13, 0.16, collar(at)), smoothstep(0.2, 0.17, aside) * smoothstep(0.12, 0.15, aside));
        cloth = mix(cloth, vec3(1.0, 0.96, 0.92), piping);
        s.color.rgb = mix(skin, cloth, shirt(at));
        s.gloss = mix(s.gloss, 0.03, shirt(at));
        """);

    /// <summary>Stars twinkle all over it, in the dark too.</summary>
    public static readonly Shader Night = SkinMaterial.Patterned("skin-night", """
        float sky = (1.0 - belly) * (1.0 - tips) * (1.0 - cheeks);
        float mist = 0.5 + 0.5 * sin(at.x * 1.3 + 1.4 * sin(at.y * 0.9) + at.y);
        s.color.rgb = mix(s.color.rgb, vec3(0.62, 0.25, 0.78), 0.55 * mist * sky);

        float light = 0.0;
        for (int size = 0; size < 2; size++)
        {
            float pitch = size == 0 ? 0.62 : 0.34;
            vec2 cell = floor(at / pitch);
            vec2 way = (fract(at / pitch) - 0.25 - 0.5 * vec2(chance(cell), chance(cell + 7.0))) * pitch;
            float reach = (size == 0 ? 0.085 : 0.035) * (0.75 + 0.25 * sin(seconds * 1.7 + 6.28 * chance(cell + 3.0)));
            // the large ones have five rays
            float ray = size == 0 ? abs(mod(atan(way.y, way.x) + 0.6283, 1.2566) - 0.6283) / 0.6283 : 0.0;
            float star = 1.0 - smoothstep(reach * 0.85, reach * 1.15, length(way) * (1.0 + 0.9 * ray));
            light = max(light, step(0.35, chance(cell + 19.0)) * star);
        }
        s.color.rgb = mix(s.color.rgb, vec3(1.0, 0.93, 0.6), light * sky);
        s.glow = max(s.glow, light * sky * 0.8);
        """);

    /// <summary>Sugar icing runs down over a bun, with sprinkles in it.</summary>
    public static readonly Shader Iced = SkinMaterial.Patterned("skin-iced", """
        float edge = at.y - (1.75 + 0.1 * at.x * at.x + 0.2 * sin(at.x * 3.4 + 0.9) + 0.13 * sin(at.x * 7.7));
        float bun = 1.0 - smoothstep(-0.02, 0.02, edge);
        vec3 crust = mix(vec3(0.93, 0.68, 0.38), vec3(0.8, 0.5, 0.24), smoothstep(1.3, 0.0, at.y));
        s.color.rgb = mix(s.color.rgb, mix(crust, vec3(1.0, 0.9, 0.7), belly), bun * (1.0 - cheeks));
        s.color.rgb *= 1.0 - 0.22 * bun * smoothstep(-0.16, 0.0, edge);
        s.gloss = mix(0.9, 0.12, bun);

        vec2 cell = floor(at / 0.44);
        vec2 way = (fract(at / 0.44) - 0.35 - 0.3 * vec2(chance(cell), chance(cell + 7.0))) * 0.44;
        way = turned(way, 6.28 * chance(cell + 3.0));
        float sprinkle = 1.0 - smoothstep(0.03, 0.045, length(vec2(max(abs(way.x) - 0.07, 0.0), way.y)));
        float kind = chance(cell + 31.0);
        vec3 sugar = kind < 0.25 ? vec3(1.0, 0.85, 0.35) : kind < 0.5 ? vec3(0.5, 0.86, 1.0) : kind < 0.75 ? vec3(0.62, 0.9, 0.6) : vec3(1.0);
        s.color.rgb = mix(s.color.rgb, sugar, sprinkle * smoothstep(0.08, 0.12, edge) * (1.0 - tips) * (1.0 - cheeks));
        """);
}
