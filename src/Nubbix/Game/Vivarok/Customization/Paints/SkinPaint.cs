namespace Nubbix.Game.Vivarok.Customization;

/// <summary>
/// A skin's colours and its pattern, a GLSL snippet shared by the game and the workshop's baked pictures. The snippet changes "color", "gloss" and "glow". Its
/// inputs are "at" (front view position in world units: x to the screen's right of the centre, y up from the floor), "belly", "tips" and "cheeks" (how much the
/// point belongs to each region, 0 to 1), "mask" (the same regions with softer edges, in red, green and blue) and "seconds" (elapsed time). "at" is
/// taken in the rest pose, so that the pattern stretches with the skin.
/// </summary>
public sealed record SkinPaint(string Name, string Body, string Belly, string Tips, string Cheeks, string Brows, string Pattern = "")
{
    public static readonly SkinPaint Blue = new("blue", "45B8F2", "FFF1DC", "FF9A7A", "FF8FA0", "2F74C4");
    public static readonly SkinPaint Strawberry = new("strawberry", "FF86A8", "FFF3E0", "8FDC8A", "FF5C7C", "B8325C");
    public static readonly SkinPaint Mint = new("mint", "8FDDB0", "FFF6D8", "FFC84F", "FFA08C", "2F8F68");

    /// <summary>A watermelon: the belly is a slice, the rest is peel.</summary>
    public static readonly SkinPaint Melon = new("melon", "7CCB5E", "FF5A66", "FF8CC4", "FF9CA6", "1F6B3C", """
        float wave = at.x * (1.0 + 0.1 * at.y) * 3.1 + 0.35 * sin(at.y * 5.0) + 0.2 * sin(at.y * 11.0);
        float stripe = smoothstep(0.2, 0.45, cos(wave)) * (1.0 - belly) * (1.0 - tips) * (1.0 - cheeks);
        color = mix(color, vec3(0.12, 0.5, 0.3), stripe * 0.85);

        float rind = smoothstep(0.3, 0.36, mask.r) * (1.0 - smoothstep(0.6, 0.7, mask.r));
        color = mix(color, vec3(0.96, 1.0, 0.82), rind);

        vec2 pitch = vec2(0.46, 0.4);
        vec2 cell = at / pitch;
        cell.x += 0.5 * mod(floor(cell.y), 2.0);
        float seed = smoothstep(0.0, 0.25, inside((fract(cell) - 0.5) * pitch, vec2(0.0), vec2(0.055, 0.095)));
        color = mix(color, vec3(0.2, 0.1, 0.14), seed * smoothstep(0.75, 0.8, mask.r));
        """);

    /// <summary>A striped shirt up to the chin.</summary>
    public static readonly SkinPaint Sailor = new("sailor", "6CC7F5", "FFF1DC", "FF9A7A", "FF8FA0", "27407F", """
        vec3 cloth = mix(vec3(1.0, 0.98, 0.94), vec3(0.16, 0.25, 0.56), smoothstep(-0.08, 0.08, sin(collar(at) * 15.0)));
        color = mix(mix(mix(Body, Tips, tips), Cheeks, cheeks), cloth, shirt(at));
        gloss = mix(gloss, 0.05, shirt(at));
        """);

    /// <summary>Pyjamas with a pattern of moons.</summary>
    public static readonly SkinPaint Pyjamas = new("pyjamas", "B3A2F4", "FFF1DC", "FFD34A", "FF9CC6", "4A3FA0", """
        vec2 pitch = vec2(0.66, 0.46);
        vec2 cell = at / pitch;
        cell.x += 0.5 * mod(floor(cell.y), 2.0);
        vec2 way = (fract(cell) - 0.5) * pitch;
        float moon = smoothstep(0.0, 0.12, inside(way, vec2(0.0), vec2(0.13))) * (1.0 - smoothstep(0.0, 0.12, inside(way, vec2(0.07, 0.04), vec2(0.115))));
        float aside = abs(at.x);
        vec3 cloth = mix(vec3(0.27, 0.37, 0.78), vec3(1.0, 0.88, 0.42), moon * smoothstep(0.26, 0.3, aside));

        float piping = max(1.0 - smoothstep(0.13, 0.16, collar(at)), (1.0 - smoothstep(0.17, 0.2, aside)) * smoothstep(0.12, 0.15, aside));
        cloth = mix(cloth, vec3(1.0, 0.96, 0.92), piping);
        color = mix(mix(mix(Body, Tips, tips), Cheeks, cheeks), cloth, shirt(at));
        gloss = mix(gloss, 0.03, shirt(at));
        """);

    /// <summary>A bun with icing and sprinkles.</summary>
    public static readonly SkinPaint Iced = new("iced", "FF9CC6", "FFF1DC", "FF4F62", "FF6F9A", "B04A78", """
        float edge = at.y - (1.75 + 0.1 * at.x * at.x + 0.2 * sin(at.x * 3.4 + 0.9) + 0.13 * sin(at.x * 7.7));
        float bun = 1.0 - smoothstep(-0.02, 0.02, edge);
        vec3 crust = mix(vec3(0.8, 0.5, 0.24), vec3(0.93, 0.68, 0.38), smoothstep(0.0, 1.3, at.y));
        color = mix(color, mix(crust, vec3(1.0, 0.9, 0.7), belly), bun * (1.0 - cheeks));
        color *= 1.0 - 0.22 * bun * smoothstep(-0.16, 0.0, edge);
        gloss = mix(0.9, 0.12, bun);

        vec2 cell = floor(at / 0.44);
        vec2 way = (fract(at / 0.44) - 0.35 - 0.3 * vec2(chance(cell), chance(cell + 7.0))) * 0.44;
        way = turned(way, 6.28 * chance(cell + 3.0));
        float sprinkle = 1.0 - smoothstep(0.03, 0.045, length(vec2(max(abs(way.x) - 0.07, 0.0), way.y)));
        float kind = chance(cell + 31.0);
        vec3 sugar = kind < 0.25 ? vec3(1.0, 0.85, 0.35) : kind < 0.5 ? vec3(0.5, 0.86, 1.0) : kind < 0.75 ? vec3(0.62, 0.9, 0.6) : vec3(1.0);
        color = mix(color, sugar, sprinkle * smoothstep(0.08, 0.12, edge) * (1.0 - tips) * (1.0 - cheeks));
        """);

    /// <summary>A night sky with twinkling, glowing stars.</summary>
    public static readonly SkinPaint Night = new("night", "3B2F8F", "CFC4FF", "FFD34A", "F07AC0", "8C7BE8", """
        float sky = (1.0 - belly) * (1.0 - tips) * (1.0 - cheeks);
        float mist = 0.5 + 0.5 * sin(at.x * 1.3 + 1.4 * sin(at.y * 0.9) + at.y);
        color = mix(color, vec3(0.62, 0.25, 0.78), 0.55 * mist * sky);

        float light = 0.0;
        for (int size = 0; size < 2; size++)
        {
            float pitch = size == 0 ? 0.62 : 0.34;
            vec2 cell = floor(at / pitch);
            vec2 way = (fract(at / pitch) - 0.25 - 0.5 * vec2(chance(cell), chance(cell + 7.0))) * pitch;
            float reach = (size == 0 ? 0.085 : 0.035) * (0.75 + 0.25 * sin(seconds * 1.7 + 6.28 * chance(cell + 3.0)));
            // the large stars have five points
            float ray = size == 0 ? abs(mod(atan(way.y, way.x) + 0.6283, 1.2566) - 0.6283) / 0.6283 : 0.0;
            float star = 1.0 - smoothstep(reach * 0.85, reach * 1.15, length(way) * (1.0 + 0.9 * ray));
            light = max(light, step(0.35, chance(cell + 19.0)) * star);
        }
        color = mix(color, vec3(1.0, 0.93, 0.6), light * sky);
        glow = max(glow, light * sky * 0.8);
        """);

    /// <summary>GLSL source of paint(). The mask marks the belly, tips and cheeks regions in red, green and blue; its alpha is 0 inside the mouth.</summary>
    public string Code => $$"""
        uniform vec3 Body;
        uniform vec3 Belly;
        uniform vec3 Tips;
        uniform vec3 Cheeks;

        float share(float mask) { return smoothstep(0.38, 0.62, mask); }

        // above 0 inside an ellipse
        float inside(vec2 at, vec2 middle, vec2 reach) { return 1.0 - length((at - middle) / reach); }

        // pseudo-random hash of a cell, from 0 to 1
        float chance(vec2 cell) { return fract(sin(dot(cell, vec2(12.9, 78.2))) * 43758.5); }

        vec2 turned(vec2 way, float angle) { return vec2(cos(angle) * way.x + sin(angle) * way.y, cos(angle) * way.y - sin(angle) * way.x); }

        // distance below the collar of the shirt
        float collar(vec2 at) { return 1.62 + 0.15 * at.x * at.x - at.y; }

        // 1 on the shirt; 0 above the collar and on hands and feet
        float shirt(vec2 at)
        {
            vec2 side = vec2(abs(at.x), at.y);
            float bare = max(inside(side, vec2(3.06, 1.4), vec2(0.56, 0.5)), inside(side, vec2(1.2, 0.3), vec2(1.0, 0.72)));
            return smoothstep(-0.02, 0.02, collar(at)) * (1.0 - smoothstep(-0.02, 0.02, bare));
        }

        void paint(vec2 at, vec4 mask, float seconds, inout vec3 color, inout float gloss, inout float glow)
        {
            float belly = share(mask.r);
            float tips = share(mask.g);
            float cheeks = share(mask.b);
            color = mix(mix(mix(Body, Belly, belly), Tips, tips), Cheeks, cheeks);
            {{Pattern}}
        }
        """;
}
