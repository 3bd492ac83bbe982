namespace Nubbix.UI;

/// <summary>Moves the splash screen's hand up and down.</summary>
public sealed class SplashScreenFloatingHand : Component
{
    private const float Amplitude = 30, Speed = 4;

    protected override void OnUpdate()
    {
        Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = Amplitude * (float)Math.Sin(Clock.Time * Speed) };
    }
}
