using Nubbix.Effects;

namespace Nubbix.Game.Vivarok.Home;

/// <summary>A full-screen night filter: tints the room blue, except around the window and the lamp.</summary>
public sealed class Moonlight : SimpleFilter
{
    private const float DuskTime = 0.6f;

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

    [Inject] private readonly Tweens _tweens = null!;

    private float _darkness;

    public Moonlight() : base(Dusk) => Enabled = false;

    public void Fall() => Fade(1);
    public void Rise() => Fade(0);

    private void Fade(float darkness)
    {
        Enabled = true;
        _tweens.Kill(this);
        _tweens.To(this, _darkness, darkness, DuskTime, Darken).OnDone(() => Enabled = darkness > 0);
    }

    private void Darken(float darkness)
    {
        _darkness = darkness;
        Material.Set("_Darkness", darkness);
    }
}
