namespace Nubbix.Effects.Jelly;

/// <summary>
/// A translucent jelly material in the mesh's colour, more opaque towards the silhouette. Vertex alpha is how much jelly is left unmelted: 0 is invisible, and
/// middle values draw the pink melting edge.
/// </summary>
public static class Jelly
{
    private static readonly Shader Shader = new("jelly", """
        uniform vec3 Deep;

        void surface(inout Surface s)
        {
            vec3 normal = normalize(s.normal);
            vec3 toEye = normalize(Eye - worldPosition);
            float facing = dot(normal, toEye);
            float left = smoothstep(0.0, 0.04, vertexColor.a);
            float lip = smoothstep(0.35, 0.6, vertexColor.a) * (1.0 - smoothstep(0.7, 0.86, vertexColor.a));
            float rim = pow(1.0 - clamp(facing, 0.0, 1.0), 1.5);
            vec3 between = normalize(normalize(vec3(0.5, 0.75, 0.8)) + toEye);
            float shine = smoothstep(0.965, 0.99, dot(normal, between)) * smoothstep(0.8, 1.0, vertexColor.a) * 0.8;
            s.color.rgb = mix(mix(s.color.rgb, Deep, rim * 0.6), vec3(1.0, 0.5, 0.76), lip * 0.6);
            s.color.rgb = mix(s.color.rgb, vec3(1), shine);
            s.color.a = facing <= 0.0 ? 0.28 * left : clamp(0.7 + 0.27 * max(rim, lip) + shine, 0.0, 0.97) * left;
            s.glow = 0.25 + 0.75 * shine;
        }
        """);

    public static Material Create(Color deep)
    {
        var material = new Material(Shader) { Blend = Blend.Transparent, Gloss = 1 };
        material.Set("Deep", deep);
        return material;
    }
}
