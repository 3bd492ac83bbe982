namespace Nubbix.UI;

/// <summary>Floats up and down.</summary>
public sealed class SplashScreenFloatingHand : Component
{
    public float Amplitude { get; init; } = 30;
    public float Speed { get; init; } = 1;

    protected override void OnUpdate()
    {
        var rect = (RectNode)Node;
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = Amplitude * (float)Math.Sin(Clock.Time * Speed) };
    }
}
