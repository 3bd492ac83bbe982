using System.Globalization;
using System.Numerics;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.Analytics;
using Nubbix.Services.Audio;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.LevelMap;

namespace Nubbix.UI.Rewards;

/// <summary>Celebrates a new level: balloons lift the pet, and the experience ring fills around the new number. A tap anywhere continues to the rewards.</summary>
public sealed class LevelUpScreen : FadingStackScreen, IHeaderSetupProvider
{
    private const string PreviousLevelId = "LevelUpScreen/PreviousLevel", ClearBackgroundId = "LevelUpScreen/StartFromClearBackground";
    private const float MedalHeight = 280, GrowDelay = 0.5f, GrowTime = 0.2f, MedalTime = 0.5f;

    /// <summary>The pet's hover height and bob amplitude, in UI units.</summary>
    private const float Float = 58, Bob = 11;

    private readonly CheeringPet _pet = new();
    private readonly Balloons _balloons = new();
    private readonly Label _level = new() { Size = 168, Color = Color.White, Outline = Color.Hex("4B2BA8"), Fits = true };
    private readonly Button _fullScreenButton = new();
    private readonly ProgressBar _experienceBar = new()
    {
        Fill = new Image { Picture = "pictures/gifts/bar-full", Kind = ImageKind.Filled },
        Sparkles = Sparkles.Emitter(Look.Mood, radius: 12), SparklesRadius = 172, AnimationDefaultLength = 0.8f,
    };

    private RectNode _medal = null!;
    private Button _goToMapButton = null!;
    private AudioSource? _levelUpAudioSource;
    private readonly TaskCompletionSource<bool> _isRead = new();

    [Inject] private readonly IExperienceService _experience = null!;
    [Inject] private readonly ILevelsRewardsService _levelsRewards = null!;
    [Inject] private readonly IGifts _gifts = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly IAudioService _audio = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly UILocker _locker = null!;
    [Inject(PreviousLevelId, Optional = true)] private readonly int _previousLevel = -1;
    [Inject(ClearBackgroundId, Optional = true)] private readonly bool _startFromClearBackground = false;

    public HeaderSetup HeaderSetup => HeaderSetup.Hidden;

    /// <summary>Completes with true when the player continues, or false if the screen is destroyed first.</summary>
    public Task<bool> IsRead => _isRead.Task;

    public static RectNode Template() => new LevelUpScreen().Build();

    /// <summary>With startFromClearBackground the screen scales up from zero; otherwise it starts at full size.</summary>
    public static Action<Container> GetContextDecorator(int previousLevel, bool startFromClearBackground) => scope =>
    {
        scope.Value(previousLevel, PreviousLevelId);
        scope.Value(startFromClearBackground, ClearBackgroundId);
    };

    private RectNode Build()
    {
        var title = Caption.Template("level/up", new Label { Size = 76, Color = Color.White, Outline = Look.Level.Shade(2.6f), Fits = true });
        (title.SizeDelta, title.AnchoredPosition) = (new Vector2(640, 120), new Vector2(0, 38));
        var gifts = TextButton.Template("Gifts", "level/gifts", Look.Energy);
        gifts.AnchoredPosition = new Vector2(0, -60);
        _goToMapButton = gifts.Get<Button>()!;

        var star = Sparkles.Template(_experienceBar.Sparkles!);
        star.Add(Photo("bar-end", 42));
        star.Add(Photo("star", 76));
        var start = Photo("bar-end", 42);
        start.AnchoredPosition = new Vector2(0, _experienceBar.SparklesRadius);
        _medal = new RectNode("Medal", _experienceBar, Photo("bar", 400), new RectNode("Gone", _experienceBar.Fill) { SizeDelta = new Vector2(400) }, start,
            Photo("medal", 296), new RectNode("Level", _level) { SizeDelta = new Vector2(190, 220), AnchoredPosition = new Vector2(0, -4) }, star)
            { AnchoredPosition = new Vector2(0, MedalHeight) };

        return new RectNode("Level up", this, new CanvasGroup(), _fullScreenButton,
            Rays.Template(MedalHeight, hasCircle: false), Confetti.Template(), _balloons.Template(), _pet.Template(), _medal, title, gifts).Stretch();
    }

    private static RectNode Photo(string name, float size) => new(name, new Image { Picture = $"pictures/gifts/{name}" }) { SizeDelta = new Vector2(size) };

    public override void OnAppear(Action? onComplete)
    {
        base.OnAppear(_startFromClearBackground ? null : onComplete);
        if (_startFromClearBackground)
            Waits.Forget(GrowIn(onComplete));
        _medal.Scale = Vector3.Zero;
        _tweens.ScaleTo(_medal, 1, MedalTime).Delay(GrowDelay + GrowTime).Ease(Ease.OutBack);
        Waits.Forget(FillUp);
    }

    public override void OnDisappear(Action? onComplete)
    {
        _tweens.Kill(Node);
        _tweens.ScaleTo(Node, 0, GrowTime);
        base.OnDisappear(onComplete);
    }

    protected override void OnWake()
    {
        _levelUpAudioSource = _audio.GetSource("levelUp", Lifetime);
        _fullScreenButton.Clicked += HandleGoToMapButton;
        _goToMapButton.Clicked += HandleGoToMapButton;
        _pet.Gift = _medal;
    }

    protected override void OnStart()
    {
        _levelUpAudioSource?.Play();
        Track("level_up_screen", "show", "level");
        if (_experience.Level >= 4)
            Track("level_up", "more_than_3", "player_lvl_3");
    }

    protected override void OnDestroy() => _isRead.TrySetResult(false);

    protected override void OnUpdate()
    {
        var lift = Float + Bob * MathF.Sin((float)Clock.Time * 1.8f);
        _pet.Lift = lift;
        (_balloons.Lift, _balloons.PetSize) = (lift - Float, _pet.Size);
    }

    /// <summary>Scales the screen in. Input is locked meanwhile, as the screen below is still visible.</summary>
    private async Task GrowIn(Action? onComplete)
    {
        Node.Scale = Vector3.Zero;
        _locker.Activate(this);
        try
        {
            await Waits.Await(_tweens.ScaleTo(Node, 1, GrowTime).Delay(GrowDelay).Ended);
        }
        finally
        {
            _locker.Deactivate(this);
        }
        onComplete?.Invoke();
    }

    /// <summary>For each level gained, fills the ring and raises the level number. Then shows the progress towards the next level, if there is one.</summary>
    private async Task FillUp()
    {
        var level = _previousLevel < 0 ? _experience.Level - 1 : _previousLevel;
        ShowLevel(level);
        _experienceBar.Current = 40;
        await Waits.Delay(GrowDelay + GrowTime + MedalTime);
        while (level < _experience.Level)
        {
            _experienceBar.ChangeAnimated(100);
            await Waits.Delay(_experienceBar.AnimationDefaultLength);
            ShowLevel(++level);
            _ = _tweens.Punch(_medal, 0.25f, 0.4f);
            await Waits.Delay(0.4);
            if (level < _experience.Level)
                _experienceBar.Current = 0;
        }
        BindData(() => _experience.Level, ShowLevel);
        if (_experience.IsGathering)
            _experienceBar.ChangeAnimated(100 * _experience.CurrentXP / _experience.TargetXP);
    }

    private void ShowLevel(int level) => _level.Text = level.ToString(CultureInfo.InvariantCulture);

    private void HandleGoToMapButton()
    {
        if (_isRead.Task.IsCompleted)
            return;
        Track("level_up_screen", "get_rewards_press", "level");
        if (_remoteConfig.GetValue("showLevelMap").BoolValue)
        {
            Navigator.ReplaceWith<LevelMapScreen>();
        }
        else
        {
            _levelsRewards.EnqueueRewardConfigFromLevelRewards();
            _ = _gifts.Show(insteadOf: this);
        }
        _isRead.SetResult(true);
    }

    private void Track(string category, string action, string parameter) =>
        _analytics.TrackEvent(category, action, new Dictionary<string, object> { [parameter] = _experience.Level });
}
