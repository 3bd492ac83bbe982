using System.Globalization;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.Experience;
using Nubbix.Services.Audio;

namespace Nubbix.UI;

/// <summary>The player's level, and how far the next one is.</summary>
public sealed class ExperienceBar : DataBindingView
{
    private readonly Label _levelText = new() { Text = "1", Size = 44, Color = Color.White, Outline = Look.Level.Shade(2), Fits = true };
    private readonly ProgressBar _experienceProgressBar = new()
    {
        Fill = new Image { Kind = ImageKind.Filled, Fill = FillKind.Right, Radius = 3, IsTouchable = false },
    };

    private readonly ParticleSystem _sparkles = Sparkles.Swarm(Look.Mood, duration: 0.5f, radius: 60);
    private AudioSource? _sound;
    private int _shownLevel;

    [Inject] private readonly SignalBus _signalBus = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject(Optional = true)] private readonly IAudioService? _audioService = null;
    [Inject(Optional = true)] private readonly IExperienceService? _experienceService = null;

    public RectNode Template() => new("Level", this, _experienceProgressBar,
        new RectNode("Badge", new Surface { Color = Look.Level }) { SizeDelta = new(128, 74) },
        new RectNode("Number", _levelText) { SizeDelta = new(100, 56), AnchoredPosition = new(0, 6) },
        new RectNode("Way", new Image { Color = Look.Level.Shade(2), Radius = 3, IsTouchable = false }) { SizeDelta = new(80, 6), AnchoredPosition = new(0, -25) },
        new RectNode("Gone", _experienceProgressBar.Fill) { SizeDelta = new(80, 6), AnchoredPosition = new(0, -25) },
        Sparkles.Template(_sparkles)) { SizeDelta = new(128, 88) };

    protected override void OnWake()
    {
        _signalBus.Subscribe<GameBootstrappedSignal>(Follow);
        _sound = _audioService?.GetSource("levelUp");
    }

    protected override void OnDestroy() => _audioService?.ReleaseSource(_sound);

    private void Follow()
    {
        if (_experienceService is not { } experience)
            return;
        BindData(() => experience.CurrentXP, xp => _experienceProgressBar.ChangeAnimated(xp, 0, experience.TargetXP));
        BindData(() => experience.Level, ShowLevel);
    }

    private void ShowLevel(int level)
    {
        if (_shownLevel > 0 && level > _shownLevel)
            Celebrate();
        _shownLevel = level;
        _levelText.Text = level.ToString(CultureInfo.InvariantCulture);
    }

    private void Celebrate()
    {
        _tweens.Kill(Node);
        _tweens.Sequence(Node)
            .Append(_tweens.ScaleTo(Node, 1.45f, 0.15f).Ease(Ease.OutQuad))
            .Append(_tweens.ScaleTo(Node, 1, 0.7f).Ease(Ease.OutElastic));
        _sparkles.Play();
        _sound?.Play();
    }
}
