namespace Nubbix.Effects.SoapFilm;

/// <summary>A soap bubble material: transparent in the middle, opaque at the rim, with two highlights.</summary>
public static class SoapFilm
{
    private static readonly Shader Shader = new("soap film", """
        void surface(inout Surface s)
        {
            vec3 normal = normalize(s.normal);
            float rim = pow(1.0 - clamp(normal.z, 0.0, 1.0), 2.6);
            float light = smoothstep(0.93, 0.965, dot(normal, normalize(vec3(0.42, 0.5, 0.72)))) + 0.6 * smoothstep(0.965, 0.985, dot(normal, normalize(vec3(-0.5, -0.45, 0.72))));
            vec3 film = mix(vec3(1.0, 0.72, 0.9), vec3(0.62, 0.93, 1.0), smoothstep(-0.7, 0.7, normal.y + 0.5 * normal.x));
            s.color = vec4(mix(film, vec3(1), max(light, 0.25)), normal.z <= 0.0 ? 0.0 : clamp(0.16 + 0.95 * rim + light, 0.0, 1.0));
            s.glow = 1.0;
        }
        """);

    public static Material Create() => new(Shader) { Blend = Blend.Transparent };
}
