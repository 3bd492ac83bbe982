namespace Nubbix.Effects.BlackAndWhite;

/// <summary>A post effect that fades the image to greyscale.</summary>
public sealed class BlackAndWhitePostRenderer : SimpleFilter
{
    private static readonly Shader Grey = new("black-and-white", """
        uniform float _Intensity;

        void paint(inout vec4 color)
        {
            color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), _Intensity);
        }
        """);

    [Inject] private readonly Tweens _tweens = null!;

    public BlackAndWhitePostRenderer() : base(Grey) => Enabled = false;

    /// <summary>Intensity before the first tween, from 0 (full colour) to 1 (greyscale).</summary>
    public float InitialIntensity { init => Intensity = value; }

    private float Intensity
    {
        get => Material.Get("_Intensity").X;
        set => Material.Set("_Intensity", value);
    }

    public void On(float intensity, float duration)
    {
        Enabled = true;
        UpdateIntensity(intensity, duration);
    }

    public void Off(float duration) => Blend(0, duration).OnDone(() => Enabled = false);

    public Task UpdateIntensity(float value, float duration) => Blend(value, duration).Ended;

    private Tween Blend(float value, float duration)
    {
        _tweens.Kill(this);
        return _tweens.To(this, Intensity, value, duration, now => Intensity = now);
    }
}
