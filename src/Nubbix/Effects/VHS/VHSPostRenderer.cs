namespace Nubbix.Effects.VHS;

/// <summary>A post effect that imitates a fast-forwarded video tape: vertical roll, tearing and colour bleed.</summary>
public sealed class VHSPostRenderer : SimpleFilter
{
    /// <summary>The distortion value at which the image is clean. Smaller values distort more.</summary>
    private const float Calm = 300;

    private static readonly Shader Tape = new("vhs", """
        uniform float _OffsetPosY, _OffsetDistortion;

        float noise(vec2 at) { return fract(sin(dot(at, vec2(12.9898, 78.233))) * 43758.5453); }

        void paint(inout vec4 color)
        {
            float wild = clamp(1.0 / _OffsetDistortion - 1.0 / 300.0, 0.0, 1.0);
            float row = floor(uv.y * 240.0);
            float tear = (noise(vec2(row, floor(seconds * 24.0))) - 0.5) * 0.04 + sin(uv.y * 14.0 + seconds * 9.0) * 0.03;
            float band = smoothstep(0.06, 0.0, abs(fract(uv.y + seconds * 0.7) - 0.5));
            vec2 at = vec2(uv.x + (tear + band * 0.08) * wild, fract(uv.y + _OffsetPosY));
            float bleed = 0.012 * wild;
            color.r = texture(picture, at + vec2(bleed, 0.0)).r;
            color.g = texture(picture, at).g;
            color.b = texture(picture, at - vec2(bleed, 0.0)).b;
            color.rgb += (noise(uv + seconds) - 0.5) * 0.22 * wild + band * 0.12 * wild;
            color.rgb *= 1.0 - 0.12 * wild * step(0.5, fract(row * 0.5));
        }
        """);

    [Inject] private readonly Tweens _tweens = null!;

    public VHSPostRenderer() : base(Tape)
    {
        Enabled = false;
        Material.Set("_OffsetDistortion", Calm);
    }

    /// <summary>Ramps the effect up, holds it, then ramps it down; durations are in seconds. Calling it again restarts it.</summary>
    public void Play(float inDuration, float duration, float outDuration)
    {
        Enabled = true;
        _tweens.Kill(this);
        _tweens.Sequence(this)
            .Append(Roll(3, inDuration, Ease.InQuint))
            .Join(Distort(Calm, 1, inDuration, Ease.InQuint))
            .Append(Roll(1, duration, Ease.Linear))
            .Append(Distort(1, Calm, outDuration, Ease.InSine))
            .OnDone(() =>
            {
                Material.Set("_OffsetPosY", 0);
                Enabled = false;
            });
    }

    private Tween Roll(float to, float duration, Ease ease) =>
        _tweens.To(this, 0, to, duration, offset => Material.Set("_OffsetPosY", offset)).Ease(ease);

    private Tween Distort(float from, float to, float duration, Ease ease) =>
        _tweens.To(this, from, to, duration, distortion => Material.Set("_OffsetDistortion", distortion)).Ease(ease);
}
