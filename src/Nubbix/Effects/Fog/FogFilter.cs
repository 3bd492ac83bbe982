namespace Nubbix.Effects.Fog;

/// Tints what is far away.
public sealed class FogFilter() : SimpleFilter(Far)
{
    private static readonly Shader Far = new("fog", """
        uniform vec4 _FarColor;

        void paint(inout vec4 color)
        {
            float far = smoothstep(0.3, 1.0, texture(depth, uv).r);
            color.rgb = mix(color.rgb, _FarColor.rgb, far * _FarColor.a);
        }
        """);

    [Inject] private readonly Tweens _tweens = null!;

    public void SetColor(Color color, float time)
    {
        var start = Material.Get("_FarColor");
        _tweens.Kill(this);
        _tweens.To(this, new Color(start.X, start.Y, start.Z, start.W), color, time, now => Material.Set("_FarColor", now));
    }
}
