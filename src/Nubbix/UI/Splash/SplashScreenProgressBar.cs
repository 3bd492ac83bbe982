using System.Globalization;
using Nubbix.Services.Bootstrap;

namespace Nubbix.UI;

/// <summary>Shows the loading progress at startup.</summary>
public sealed class SplashScreenProgressBar : Component
{
    /// <summary>Duration of the tween to each new value, in seconds.</summary>
    public const float Duration = 0.2f;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly SignalBus _signals = null!;

    private int _progress = 10;

    public required Image Fill { get; init; }
    public required Label Percent { get; init; }

    protected override void OnWake()
    {
        Show(_progress);
        _signals.Subscribe<AppLoadingProgressSignal>(Run);
    }

    private void Run(AppLoadingProgressSignal signal)
    {
        var (from, to) = (_progress, (int)MathF.Round(signal.Progress * 100));
        _tweens.Kill(this);
        _tweens.To(this, from, to, Duration, percent => Show(percent));
        _progress = to;
    }

    private void Show(float percent)
    {
        Fill.FillAmount = percent / 100;
        Percent.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)percent}%");
    }
}
