using Nubbix.Game.Services.LootBoxes;

namespace Nubbix.Game.MiniGames.EggsRoom;

/// <summary>Creates the crinkled foil material, printed with an egg type's pattern. The models' vertex colours hold the pattern's texture coordinates.</summary>
public static class FoilMaterial
{
    private static readonly Shader Shader = new("foil", """
        uniform sampler2D Print, Crinkle;
        uniform float Share, Facets, Middle;

        // the crinkle normals use box projection: the edges of the facets hide its seams
        vec3 lean()
        {
            vec3 place = restPosition - vec3(0, Middle, 0), side = abs(place);
            vec2 spot = side.x > side.y && side.x > side.z ? place.yz : side.y > side.z ? place.xz + 0.3 : place.xy + 0.6;
            return textureLod(Crinkle, spot * Facets, 0.0).rgb - 0.5;
        }

        void surface(inout Surface s)
        {
            vec2 place = vec2(atan(vertexColor.g - 0.5, vertexColor.b - 0.5) / 6.2831853 + 0.5, 1.0 - vertexColor.a) * Share;
            vec2 right = dFdx(place), down = dFdy(place);
            right.x -= Share * round(right.x / Share); // corrects the derivatives at the texture seam on the back
            down.x -= Share * round(down.x / Share);
            vec3 print = textureGrad(Print, place, right, down).rgb;

            vec3 lean = lean();
            float printed = smoothstep(0.4, 0.6, vertexColor.r);
            vec3 metal = vec3(0.93, 0.9, 0.97) * (0.94 + 0.26 * lean.x + 0.16 * lean.y);
            s.normal = normalize(s.normal + lean * 0.3);
            float sheen = smoothstep(0.15, 0.95, dot(s.normal, normalize(vec3(-0.45, 0.6, 0.66))));
            s.color.rgb = mix(mix(metal, print, printed), vec3(1), 0.3 * sheen * sheen);
            s.gloss = 1.0;
            s.glow = 0.22 * printed; // without glow, yellow turns olive in the shade
        }
        """);

    /// <summary>Material for the large egg that is being opened.</summary>
    public static Material Large(Content content, LootBoxConfig config) => Create(content, config, share: 1, facets: 0.4f, middle: 0);

    /// <summary>Material for the small eggs on the floor. It shows only two thirds of the texture's width and height, so the pattern looks larger.</summary>
    public static Material Small(Content content, LootBoxConfig config) => Create(content, config, share: 2 / 3f, facets: 0.5f, middle: 1);

    private static Material Create(Content content, LootBoxConfig config, float share, float facets, float middle)
    {
        var material = new Material(Shader) { Gloss = 1 };
        material.Set("Print", content.Load<Texture>(config.TemplateTexture));
        material.Set("Crinkle", content.Load<Texture>("pictures/foils/crinkle"));
        material.Set("Share", share);
        material.Set("Facets", facets);
        material.Set("Middle", middle);
        return material;
    }
}
