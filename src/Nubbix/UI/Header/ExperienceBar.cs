using System.Globalization;
using System.Numerics;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Tutorial;
using Nubbix.UI.LevelMap;
using Nubbix.UI.Rewards;

namespace Nubbix.UI;

/// <summary>Shows the player's level and the progress to the next. Opens the level-up screen as soon as the player is idle.</summary>
public sealed class ExperienceBar : DataBindingView
{
    private const float FadeTime = 0.2f;

    private readonly CanvasGroup _canvasGroup = new();
    private readonly Label _levelText = new() { Text = "1", Size = 44, Color = Color.White, Outline = Look.Level.Shade(2), Fits = true };
    private readonly ProgressBar _experienceProgressBar = new()
    {
        Fill = new Image { Kind = ImageKind.Filled, Fill = FillKind.Right, Radius = 3 },
        Sparkles = new ParticleSystem
        {
            PlaysOnStart = false, Rate = 16, Life = (0.3f, 0.6f), Speed = (30, 90), Drag = 2, Size = (10, 18), Cone = 90, Spin = (-180, 180), Color = Color.Hex("FFE27A"),
            SizeOverLife = part => 1 - part * part,
        },
    };

    private readonly Button _levelMapButton = new();

    [Inject] private readonly SignalBus _signalBus = null!;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _screensNavigator = null!;
    [Inject(NavigatorId.RootModals)] private readonly QueueNavigator _modalsNavigator = null!;
    [Inject] private readonly QuietMoment _quiet = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject(Optional = true)] private readonly ITutorialService? _tutorial = null;
    [Inject(Optional = true)] private readonly IExperienceService? _experienceService = null;

    private int _celebratedLevel;

    /// <summary>True while a level-up screen is waiting or open. Callers should not navigate away meanwhile.</summary>
    public bool IsLevelUpPending { get; private set; }

    /// <summary>Builds the bar. parts are attached to it, so that they show and hide with it.</summary>
    public RectNode Template(params ReadOnlySpan<IPart> parts) => new("Level", [this, _canvasGroup, _experienceProgressBar, _levelMapButton, new ButtonSound(),
        new RectNode("Badge", new Surface { Color = Look.Level }) { SizeDelta = new(128, 74) },
        new RectNode("Number", _levelText) { SizeDelta = new(100, 56), AnchoredPosition = new(0, 6) },
        new RectNode("Way", new Image { Color = Look.Level.Shade(2), Radius = 3 }) { SizeDelta = new(80, 6), AnchoredPosition = new(0, -25) },
        new RectNode("Gone", _experienceProgressBar.Fill, Sparkles.Template(_experienceProgressBar.Sparkles!)) { SizeDelta = new(80, 6), AnchoredPosition = new(0, -25) }, .. parts]) { SizeDelta = new(128, 88) };

    public async Task Show()
    {
        if (Node.IsActive)
            return;
        Node.IsActive = true;
        await _tweens.Fade(_canvasGroup, 1, FadeTime);
    }

    public async Task Hide()
    {
        if (!Node.IsActive)
            return;
        await _tweens.Fade(_canvasGroup, 0, FadeTime);
        Node.IsActive = false;
    }

    /// <summary>Draws attention to the bar for a second, then moves it to an anchored position.</summary>
    public async Task MoveExperienceBarTo(Vector2 position)
    {
        await _tweens.Punch(Node, 0.3f, 1);
        _ = _tweens.MoveTo(Rect, position, 1).Ease(Ease.OutSine);
        await Waits.Delay(1.5);
    }

    protected override void OnWake()
    {
        _levelMapButton.Clicked += ShowRoadMap;
        _signalBus.Subscribe<GameBootstrappedSignal>(Follow);
        _signalBus.Subscribe<LevelUpSignal>(() => Waits.Forget(HandleLevelUp));
    }

    // complete the bar's own animations rather than kill them, which would leave it stretched
    protected override void OnDisable() => _tweens.Complete(Node);

    private void Follow()
    {
        if (_experienceService is not { } experience)
            return;
        _celebratedLevel = experience.Level;
        // at the top level no experience is gained, and the bar stays full
        BindData(() => (XP: experience is { Level: > 0, IsGathering: false } ? experience.TargetXP : experience.CurrentXP, experience.TargetXP),
            progress => _experienceProgressBar.ChangeAnimated(progress.XP, 0, progress.TargetXP));
        BindData(() => experience.Level, level => _levelText.Text = level.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Opens the level map for browsing: it stays open until the player closes it. Does nothing during the tutorial or while a level-up is pending.</summary>
    private void ShowRoadMap()
    {
        if (_tutorial?.IsGameFlowTutorialCompleted() == true && !IsLevelUpPending && _screensNavigator.Current is not LevelMapScreen)
            _screensNavigator.Push<LevelMapScreen>().StaysOpen = true;
    }

    /// <summary>Shows the level-up screen. Levels gained while it is pending share that screen.</summary>
    private async Task HandleLevelUp()
    {
        if (IsLevelUpPending)
            return;
        IsLevelUpPending = true;
        try
        {
            while (_modalsNavigator.Current is not null)
                await Waits.NextFrame();
            var context = LevelUpScreen.GetContextDecorator(_celebratedLevel, startFromClearBackground: _screensNavigator.Current is not PresenterScreen);
            await _quiet.Interrupt(PromptPriority.Lesson, () => _screensNavigator.Push<LevelUpScreen>(context).IsRead);
            _celebratedLevel = _experienceService!.Level;
        }
        finally
        {
            IsLevelUpPending = false;
        }
    }
}
