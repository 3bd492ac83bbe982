using System.Globalization;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.Experience;

namespace Nubbix.UI;

/// The player's level, and how far the next one is.
public sealed class ExperienceBar : DataBindingView
{
    private readonly Label _levelText = new() { Text = "1", Size = 44, Color = Color.White, Outline = Look.Level.Shade(2), Fits = true };
    private readonly ProgressBar _experienceProgressBar = new()
    {
        Fill = new Image { Kind = ImageKind.Filled, Fill = FillKind.Right, Radius = 3, IsTouchable = false },
    };

    [Inject] private readonly SignalBus _signalBus = null!;
    [Inject(Optional = true)] private readonly IExperienceService? _experienceService = null;

    public RectNode Template() => new("Level", this, _experienceProgressBar,
        new RectNode("Badge", new Surface { Color = Look.Level }) { SizeDelta = new(128, 74) },
        new RectNode("Number", _levelText) { SizeDelta = new(100, 56), AnchoredPosition = new(0, 6) },
        new RectNode("Way", new Image { Color = Look.Level.Shade(2), Radius = 3, IsTouchable = false }) { SizeDelta = new(80, 6), AnchoredPosition = new(0, -25) },
        new RectNode("Gone", _experienceProgressBar.Fill) { SizeDelta = new(80, 6), AnchoredPosition = new(0, -25) }) { SizeDelta = new(128, 88) };

    protected override void OnWake() => _signalBus.Subscribe<GameBootstrappedSignal>(Follow);

    private void Follow()
    {
        if (_experienceService is not { } experience)
            return;
        BindData(() => experience.CurrentXP, xp => _experienceProgressBar.ChangeAnimated(xp, 0, experience.TargetXP));
        BindData(() => experience.Level, level => _levelText.Text = level.ToString(CultureInfo.InvariantCulture));
    }
}
