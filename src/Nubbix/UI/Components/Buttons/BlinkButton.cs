/*
 * Sweeps a band of light across a button without end and, if AnimateScale is set, pulses the
 * node's scale in a second loop that runs independently. OnStart starts both sequences. Each step
 * of the sweep calls MoveLight, which passes the current offset and the button's size to the
 * shader that draws the light.
 */
using System.Numerics;

namespace Nubbix.UI;

/// <summary>Highlights a button with a repeating shine sweep and an optional scale pulse.</summary>
public sealed class BlinkButton : Component
{
    private const float RestOffset = 0.1f;

    private static readonly Shader Shine = new("shine", """
        uniform vec4 _Region, _Shape;

        void paint(inout vec4 color)
        {
            // the shine moves with the texture region, but the rounded-corner mask stays fixed
            vec2 at = abs(uv - _Region.xy - 0.5) * _Shape.xy - 0.5 * _Shape.xy + _Shape.z;
            float inside = 1.0 - smoothstep(-1.0, 0.5, length(max(at, 0.0)) - _Shape.z);
            // the sweep covers more than the button's width, so that the light is outside it at rest
            float x = fract(0.8 * (uv.x - _Region.x - 0.5) + _Region.x + 0.45 + (uv.y - 0.5) * 0.35 * _Shape.y / _Shape.x);
            float light = smoothstep(0.0, 0.03, x) * (1.0 - smoothstep(0.06, 0.09, x));
            color *= 0.55 * light * inside;
        }
        """);

    /// <summary>
    /// Each button needs its own material, because MoveLight writes that button's offset and size
    /// into it; the shader itself is shared.
    /// </summary>
    private readonly Material _material = new(Shine);

    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>Overlay on the button's surface that renders the shine.</summary>
    public required RawImage Blink { get; init; }
    public bool AnimateScale { get; init; }
    public float ScaleDuration { get; init; } = 1;
    public float ScalePostTimeout { get; init; }
    public float ScaleValue { get; init; } = 1.1f;
    public float BlinkDuration { get; init; } = 0.5f;
    public float Timeout { get; init; } = 1;

    /// <summary>Sweep direction: 1 or -1.</summary>
    public int Direction { get; init; } = 1;

    protected override void OnStart()
    {
        Blink.Material = _material;
        Blink.IsTouchable = false;
        // The offset travels exactly one unit, from 0.1 to 1.1 or -0.9. The shader's fract makes
        // both ends look alike, so the wait and the restart show no jump.
        _tweens.Sequence(this)
            .Append(_tweens.To(this, RestOffset, Direction + RestOffset, BlinkDuration, MoveLight))
            .Wait(Timeout)
            .Loop();
        if (!AnimateScale)
            return;
        _tweens.Sequence(this)
            .Append(_tweens.ScaleTo(Node, ScaleValue, ScaleDuration / 2))
            .Append(_tweens.ScaleTo(Node, 1, ScaleDuration / 2))
            .Wait(ScalePostTimeout)
            .Loop();
    }

    private void MoveLight(float offset)
    {
        Blink.Region = Blink.Region with { X = offset };
        var size = Blink.Node.Size;
        _material.Set("_Region", Blink.Region);
        // The corner radius is 40% of the height, so a height of 92 gives 36.8.
        _material.Set("_Shape", new Vector4(size, size.Y * 0.4f, 0));
    }
}
