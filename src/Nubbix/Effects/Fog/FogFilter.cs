using System.Numerics;

namespace Nubbix.Effects.Fog;

/// <summary>A post effect for distance fog.</summary>
public sealed class FogFilter : SimpleFilter
{
    private static readonly Shader Far = new("fog", """
        uniform vec4 _FarColor, _Lens;
        uniform float _Start, _End;

        void paint(inout vec4 color)
        {
            float d = texture(depth, uv).r;
            float distance = _Lens.z > 0.5 ? mix(_Lens.x, _Lens.y, d) : _Lens.x * _Lens.y / (_Lens.y - d * (_Lens.y - _Lens.x));
            color.rgb = mix(color.rgb, _FarColor.rgb, _FarColor.a * smoothstep(_Start, _End, distance));
        }
        """);

    [Inject] private readonly Tweens _tweens = null!;

    public FogFilter() : base(Far) => (Start, End) = (26, 46);

    /// <summary>Distance from the camera at which the fog begins, in world units.</summary>
    public float Start { init => Material.Set("_Start", value); }

    /// <summary>Distance at which the fog reaches full density, in world units.</summary>
    public float End { init => Material.Set("_End", value); }

    public Color Color { init => Material.Set("_FarColor", value); }

    public void SetColor(Color color, float time)
    {
        var start = Material.Get("_FarColor");
        _tweens.Kill(this);
        _tweens.To(this, new Color(start.X, start.Y, start.Z, start.W), color, time, now => Material.Set("_FarColor", now));
    }

    protected override void OnLateUpdate() => Material.Set("_Lens", new Vector4(Camera.Near, Camera.Far, Camera.IsOrthographic ? 1 : 0, 0));
}
