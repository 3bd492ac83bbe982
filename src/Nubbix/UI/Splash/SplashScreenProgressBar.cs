/*
 * Shows a fixed 10 percent on waking; after that, each AppLoadingProgressSignal replaces the
 * running tweens of the bar and the label with new ones.
 */
using Nubbix.Services.Bootstrap;

namespace Nubbix.UI;

/// <summary>Shows the loading progress at startup.</summary>
public sealed class SplashScreenProgressBar : Component
{
    /// <summary>Duration of the tween to each new value, in seconds.</summary>
    public const float Duration = 0.2f;

    private const float InitialFill = 0.1f;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly SignalBus _signals = null!;

    private int _progress;

    public required Image Fill { get; init; }
    public required Label Percent { get; init; }

    protected override void OnWake()
    {
        Fill.FillAmount = InitialFill;
        Percent.Text = "10%";
        _signals.Subscribe<AppLoadingProgressSignal>(signal => Show(signal.Progress));
    }

    private void Show(float progress)
    {
        // Progress is a fraction, and the cast truncates: 0.567 becomes 56.
        var percent = (int)(progress * 100);
        // A signal may arrive before the last tweens end, and old and new ones would then compete.
        _tweens.Kill(Fill);
        _tweens.Kill(Percent);
        _tweens.Fill(Fill, progress, Duration);
        _tweens.Count(Percent, _progress, percent, Duration, "0'%'");
        _progress = percent;
    }
}
