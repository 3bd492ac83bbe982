using Nubbix.Effects;

namespace Nubbix.Game.Vivarok.Home;

/// <summary>A full-screen night filter: tints the room blue, except around the window and the lamp.</summary>
public sealed class Moonlight : SimpleFilter
{
    private static readonly Shader Dusk = new("moonlight", """
        uniform float _Darkness;

        float near(vec2 place, float reach)
        {
            vec2 way = (uv - place) * vec2(0.5625, 1.0) / reach;
            return exp(-dot(way, way));
        }

        void paint(inout vec4 color)
        {
            float light = dot(color.rgb, vec3(0.3, 0.55, 0.15));
            vec3 pale = mix(vec3(light), color.rgb, 0.7);
            vec3 night = pale * vec3(0.52, 0.6, 0.84) + vec3(0.01, 0.015, 0.06);
            night = mix(night, color.rgb * vec3(0.92, 0.96, 1.05), 0.85 * near(vec2(0.3, 0.74), 0.15));
            night = mix(night, color.rgb * vec3(1.0, 0.85, 0.66), 0.75 * near(vec2(0.04, 0.58), 0.17));
            color.rgb = mix(color.rgb, night, _Darkness);
        }
        """);

    public Moonlight() : base(Dusk) => Enabled = false;

    /// <summary>Sets how dark it is, from 0 (day) to 1 (night).</summary>
    public void Darken(float darkness)
    {
        Material.Set("_Darkness", darkness);
        Enabled = darkness > 0;
    }
}
