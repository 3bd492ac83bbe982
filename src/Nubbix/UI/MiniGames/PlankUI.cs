/*
 * Shows the feedback for a round of stacking planks. Template builds the start hint, the progress
 * bar and the music switch, and OnWake adds the praise, points, stars, ruler and reward button,
 * which must exist before the first plank is reported. From then on UpdateAfterPlank is the way
 * in: it stores the score, advances the bar and the ruler, then shows and plays the praise. The
 * score is handed in ready-made and only kept here so that the overlay can read it.
 */
using System.Numerics;
using Nubbix.Game.MiniGames;
using Nubbix.Game.MiniGames.Plank;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Adverts;

namespace Nubbix.UI.MiniGames;

/// <summary>The plank game's UI: praise and points for each plank, the progress towards the next friend, and a sound switch.</summary>
public sealed class PlankUI : Component, IStartGameHandler
{
    /// <summary>
    /// Text, colours and sound for each grade of landing. UpdateAfterPlank indexes this directly,
    /// so a BubbleText value without an entry makes it throw.
    /// </summary>
    private static readonly Dictionary<BubbleText, (string Key, Color Color, Color Outline, PlankMusicType Sound)> Praises = new()
    {
        [BubbleText.Okay] = ("plank/okay", Color.White, Look.Level.Shade(1.5f), PlankMusicType.OkayClip),
        [BubbleText.Cool] = ("plank/cool", Color.Hex("9BEFFF"), Color.Hex("2563A8"), PlankMusicType.CoolClip),
        [BubbleText.Perfect] = ("plank/perfect", Color.Hex("FFD53D"), Color.Hex("C2551B"), PlankMusicType.PerfectClip),
    };

    /// <summary>
    /// Shared by the praise text and the stars, so that they appear at the same spot. The points
    /// move with the plank instead.
    /// </summary>
    private static readonly Vector2 PraisePlace = new(0, 345);

    [Inject] private readonly PlankAudioManager _audioManager = null!;
    [Inject] private readonly IMiniGamesEventsProvider _phases = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IMiniGameManager _game = null!;
    [Inject] private readonly MiniGameOverlay _overlay = null!;
    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly Localization _texts = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private readonly FloatingUIText _praise = new(), _points = new();
    private readonly ParticleSystem _stars = Sparkles.Emitter(Color.White, duration: 0.4f, radius: 150);
    private readonly RulerComponent _rulerComponent = new();
    /// <summary>
    /// Planks landed so far. It decides when the bar changes from its first size to the later one.
    /// </summary>
    private int _landed;
    private int _score;

    public required MinigameProgressBar ProgressBar { get; init; }
    public required RectNode TapToStart { get; init; }

    /// <summary>A "watch a video" button that grants nothing. Hidden unless turned on in the debug panel.</summary>
    public RectNode ButtonReward { get; } = TextButton.Template("Reward", "reward/watch", Look.Mood);

    /// <summary>
    /// Both sizes come from the remote config each time they are read. The first is one more than
    /// its setting: a value of 4 gives a bar of 5.
    /// </summary>
    private int FirstSize => (int)_remoteConfig.GetValue("firstBoxSpawn").LongValue + 1;
    private int LaterSize => (int)_remoteConfig.GetValue("frequencyBoxSpawning").LongValue;

    public static RectNode Template(Content content, PlankAudioManager sounds)
    {
        var start = Caption.Template("plank/start", new Label { Size = 62, Color = Color.White, Outline = Look.Level.Shade(1.5f) });
        (start.SizeDelta, start.AnchoredPosition) = (new Vector2(680, 90), new Vector2(0, -300));
        var music = MusicSwitch.Template(content, isOn: true, sounds.SetMusicStatus, new Vector2(58, -76));
        var bar = MinigameProgressBar.Template();
        // The start hint sits outside the "Top" node, so only the bar and the music switch share a
        // parent with the banner offset.
        return new RectNode("Plank", new Canvas(), new PlankUI { ProgressBar = bar.Get<MinigameProgressBar>()!, TapToStart = start }, start,
            new RectNode("Top", new BannerOffsetProvider(), bar, music).Stretch());
    }

    public Task StartGame()
    {
        TapToStart.IsActive = false;
        return Task.CompletedTask;
    }

    /// <summary>Updates the score and the progress bar, and shows the praise and the points beside the given screen position.</summary>
    public void UpdateAfterPlank(int score, int deltaScore, BubbleText praise, Vector2 place)
    {
        _score = score;
        // The bar is resized by the first plank after the opening stretch, before that plank is
        // added. With a FirstSize of 5, planks 1 to 5 count on the first bar and the sixth is the
        // first on the new size. The equality makes this happen on that one plank, not on later
        // ones.
        if (++_landed == FirstSize + 1)
            ProgressBar.SetSize(LaterSize);
        ProgressBar.TryAddScore();
        if (_rulerComponent.Node.IsActive)
            _rulerComponent.DecreaseCountRuler();

        var (key, color, outline, sound) = Praises[praise];
        var label = _praise.Node.Get<Label>()!;
        (label.Color, label.Outline, _stars.Color) = (color, outline, color);
        _stars.Play();
        PopUp(_praise, _texts.Find(key) ?? "");
        // Moves the origin from the screen's corner to its centre, then shifts the points towards
        // the middle so they don't run off the side. On a 1000 by 2000 screen, a plank at (300,
        // 800) gives (-200, -200) and then (-10, -140); one at x 700 ends at x 10.
        _points.Rect.AnchoredPosition = place - Camera.Screen / 2 + new Vector2(place.X < Camera.Screen.X / 2 ? 190 : -190, 60);
        PopUp(_points, $"+{deltaScore}");
        _audioManager.TryPlay(sound);
    }

    /// <summary>Shows a row of ruler icons, of which each landed plank uses up one. Only the debug panel calls this.</summary>
    public void ActivateRulerComponent() => _rulerComponent.Node.IsActive = true;
    public void DeactivateRulerComponent() => _rulerComponent.Node.IsActive = false;

    protected override void OnWake()
    {
        _phases.AddHandler(this);
        // Passed as a function, so the overlay gets the score as it is when it asks, not the 0 of
        // this moment.
        _overlay.ShownScore = () => _score;
        Node.Add(Sparkles.Template(_stars).In(PraisePlace.X, PraisePlace.Y));
        Node.Add(new RectNode("Praise", Text(92), _praise) { AnchoredPosition = PraisePlace, SizeDelta = new Vector2(700, 130), Angles = new Vector3(0, 0, 3) });
        Node.Add(new RectNode("Points", Text(72), _points) { SizeDelta = new Vector2(300, 100) });
        ProgressBar.SetSize(FirstSize);

        Node.Add(_rulerComponent.Template().In(-270, 400));
        _rulerComponent.OnRulerEnd.AddListener(DeactivateRulerComponent);
        ButtonReward.IsActive = false;
        ButtonReward.Add(VideoMark.Template());
        ButtonReward.Get<Button>()!.Clicked += () => Waits.Forget(HandleButtonReward);
        Node.Add(ButtonReward.In(0, -520));
    }

    private async Task HandleButtonReward()
    {
        // The game is paused for the length of the advert and resumed with the same owner, whether
        // or not the video was completed. Only a completed one is tracked.
        _game.Pause(this);
        if (await _ads.TryShowRewarded(RewardableVideoPlacements.PLANK_REWARD_BUTTON))
            _analytics.TrackEvent("plank_helper_line", "reward_completed");
        _game.Resume(this);
    }

    private void PopUp(FloatingUIText text, string words)
    {
        text.Show(words);
        // Planks can land less than 0.3 seconds apart, so the previous growth is stopped first.
        // Otherwise two tweens would set the same scale at once.
        _tweens.Kill(text.Node);
        text.Node.Scale = new Vector3(0.4f);
        _tweens.ScaleTo(text.Node, 1, 0.3f).Ease(Ease.OutBack);
    }

    private static Label Text(float size) => new() { Size = size, Color = Color.White, Outline = Look.Level.Shade(1.5f) };
}
