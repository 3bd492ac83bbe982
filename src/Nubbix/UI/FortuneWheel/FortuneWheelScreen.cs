/*
 * Runs the wheel's screen from the first, already earned spin to closing. Either of two buttons
 * starts that spin and is then replaced by the answers: try again, which plays an advert before
 * another spin, or leave. Both kinds of spin go through Spin, which turns the wheel, queues the
 * prize at the start and shows the gifts after the stop. _isBusy is shared by the press handlers
 * and keeps adverts, spins and closing from overlapping. The installer at the end registers the
 * screen with the sound and texts it uses.
 */
using System.Numerics;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Analytics;
using Nubbix.Services.Audio;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.UI.FortuneWheel;

/// <summary>The pet's fortune wheel. The first spin was earned before the screen opened (see EarnedSpin); each further one costs a video advert.</summary>
public sealed class FortuneWheelScreen : FadingStackScreen, IHeaderSetupProvider
{
    private const float Suspense = 0.6f;

    private static readonly AnimationClip<Dial> Inviting = Clip("Inviting", 0.3f), Watching = Clip("Watching the wheel", 0.15f, eyesGoRound: true), Cheering = Clip("Cheering for a gift", 1);

    private readonly FortuneWheel _wheel;
    private readonly StagePet _pet = new(Inviting);
    private readonly RectNode _fullscreenButton = new RectNode("Anywhere", new Button()).Stretch();
    private readonly RectNode _textInfo = Caption.Template("wheel/info", new Label { Size = 44, Color = Color.White, Outline = Look.Food.Shade(2.2f), Fits = true }).Sized(300, 60).On(560, 902);
    private readonly RectNode _spinButton = Button("Spin", "wheel/spin", Look.Energy, 1012, 54);
    private readonly CanvasGroup _answers = new();
    private readonly RectNode _tryAgainButton = Button("Try again", "wheel/again", Look.Mood, 1012, 38);
    private readonly RectNode _noThanksButton = Button("No thanks", "wheel/leave", Look.Level, 1146, 34);

    [Inject] private readonly ILevelsRewardsService _queue = null!;
    [Inject] private readonly IGifts _gifts = null!;
    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly EarnedSpin _earned = null!;
    [Inject] private readonly QuietMoment _quiet = null!;

    /// <summary>
    /// True during an advert and from the start of a spin until its gifts have been shown. The
    /// press handlers return at once while it is set.
    /// </summary>
    private bool _isBusy;

    private FortuneWheelScreen(FortuneWheel wheel) => _wheel = wheel;

    public HeaderSetup HeaderSetup => HeaderSetup.Hidden;

    private bool AreButtonsEnabled
    {
        // The dimming goes with the blocking, so that the answers look disabled for as long as
        // they can't be pressed.
        set => (_answers.IsInteractable, _answers.Alpha) = (value, value ? 1 : 0.5f);
    }

    public static RectNode Template(Container scope)
    {
        // The container creates the wheel, because its constructor and injected fields need
        // services; the screen then takes it through the private constructor.
        var screen = new FortuneWheelScreen(scope.Create<FortuneWheel>());
        screen._tryAgainButton.Add(VideoMark.Template());
        screen._noThanksButton.Add(new BackButton());
        var answers = new RectNode("Answers", screen._answers, screen._tryAgainButton, screen._noThanksButton) { IsActive = false };
        var pet = new Tableau(new Vector2(460, 480), new Node("Pet", screen._pet) { Angles = new Vector3(0, 14, 0) }) { Middle = new Vector2(0, 3.9f), Span = 8.9f };
        return new RectNode("Fortune wheel", screen, new CanvasGroup(), Sunburst.Template(420, "FFF9DE", "FFDD94", "FF9F78", 0.09f),
            new RectNode("Stand", new Image { Picture = "pictures/fair/stand", KeepsAspect = true }).Sized(720, 600).On(360, 980),
            screen._wheel.Template(scope).On(360, 420), pet.Template().On(198, 985),
            screen._fullscreenButton, screen._textInfo, screen._spinButton, answers).Stretch();
    }

    protected override void OnStart()
    {
        _analytics.TrackEvent("fortune_wheel", "show");
        _fullscreenButton.Get<Button>()!.Clicked += HandleSpinPress;
        _spinButton.Get<Button>()!.Clicked += HandleSpinPress;
        _tryAgainButton.Get<Button>()!.Clicked += () => Waits.Forget(HandleTryAgainPress);
        _noThanksButton.Get<Button>()!.Clicked += HandleNoThanksPress;
    }

    /// <summary>
    /// Covers a screen that is destroyed in the middle of a spin, so that popups don't stay
    /// blocked. It also runs when Spin has already released the hold, or never took one.
    /// </summary>
    protected override void OnDestroy() => _quiet.Release(this);

    private void HandleSpinPress()
    {
        if (_isBusy)
            return;
        (_fullscreenButton.IsActive, _spinButton.IsActive, _textInfo.IsActive) = (false, false, false);
        // The answers appear as the wheel starts, but Spin disables them at once, so they stay
        // dimmed until the gifts have been shown.
        _answers.Node.IsActive = true;
        Waits.Forget(Spin("free_spin"));
    }

    private async Task HandleTryAgainPress()
    {
        if (_isBusy)
            return;
        // Blocks other presses during the advert, while the buttons keep their normal look. It is
        // cleared before Spin, which sets it again before its first await, so no press can come in
        // between. Without a reward, the player can simply choose again.
        _isBusy = true;
        var isEarned = await _ads.TryShowRewarded(RewardableVideoPlacements.FORTUNE_WHEEL_TRY_AGAIN);
        _isBusy = false;
        if (isEarned)
            await Spin("try_again_rewarded_completed");
    }

    private void HandleNoThanksPress()
    {
        if (_isBusy)
            return;
        _analytics.TrackEvent("fortune_wheel", "close");
        Navigator.CreateCloseRequest(this);
    }

    private async Task Spin(string action)
    {
        // A new list for each spin, so that the queue and the analytics get this spin's prize and
        // not earlier ones. The callback below fills it before the wheel starts to turn.
        var won = new LevelRewards();
        (_isBusy, AreButtonsEnabled) = (true, false);
        // the prize is queued when the spin starts; block automatic popups so that it isn't shown early
        _quiet.Hold(this);
        try
        {
            _pet.Play(Watching);
            await _wheel.Spin(rewards =>
            {
                // Must stay in the same synchronous step as the queueing below. An await between
                // them would let a save happen with neither the spin nor its prize. After a
                // try-again spin, this just sets the flag to false once more.
                _earned.Use();
                won.Rewards.AddRange(rewards);
                _queue.EnqueueRewardConfigFromCustomRewards(won);
            });
            _pet.Play(Cheering);
            await Waits.Delay(Suspense);
            _analytics.TrackEvent("fortune_wheel", action, GetAnalyticsDictionaryForLevelRewards(won));
            // Awaited inside the try block, so that automatic popups stay blocked and the answers
            // disabled until the gifts are done.
            await _gifts.Show();
        }
        finally
        {
            // Runs on failure too, so that an exception in the spin or the gifts doesn't leave the
            // answers disabled or the popups blocked.
            _quiet.Release(this);
            (_isBusy, AreButtonsEnabled) = (false, true);
        }
        _pet.Play(Inviting);
    }

    private static Dictionary<string, object> GetAnalyticsDictionaryForLevelRewards(LevelRewards rewards) =>
        rewards.Rewards.Index().ToDictionary(reward => $"reward_{reward.Index}", object (reward) => $"{reward.Item.Type}_{new LevelRewardConfig(reward.Item).Value}");

    private static RectNode Button(string name, string key, Color color, float y, float letters) =>
        TextButton.Template(name, key, color).WithFontSize(letters).Sized(262, 120).On(563, y);

    /// <summary>
    /// Builds the pet's three looping moods from one pose. joy scales the stretch, to 0.3 of the
    /// beat for Cheering, 0.09 for Inviting and 0.045 for Watching. Only exactly 1 raises the right
    /// arm as well, so a joy of 0.9 would leave it down.
    /// </summary>
    private static AnimationClip<Dial> Clip(string name, float joy, bool eyesGoRound = false) => new(name, 2.4f, (pose, t) =>
    {
        var beat = Swell(t, 1.2f);
        pose[Dial.LookX] = 0.55f + (eyesGoRound ? 0.45f * Wave(t, 0.8f) : 0);
        pose[Dial.LookY] = 1 + (eyesGoRound ? 0.3f * Wave(t, 0.8f, 0.25f) : 0);
        pose[Dial.Smile] = 1;
        pose[Dial.MouthOpen] = 0.6f + 0.15f * beat;
        pose[Dial.MouthWide] = 0.2f;
        pose[Dial.CheeksUp] = 0.7f;
        pose[Dial.Brows] = 0.9f;
        pose[Dial.Pupils] = 0.5f;
        pose[Dial.FeelersUp] = 0.8f;
        pose[Dial.LeftArmUp] = 0.9f + 0.1f * beat;
        pose[Dial.RightArmUp] = joy == 1 ? 0.9f + 0.1f * beat : 0;
        pose[Dial.Stretch] = joy * 0.3f * beat;
        pose[Dial.LeanBack] = 0.4f;
    }) { Loops = true };
}

public static class FortuneWheelInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<FortuneWheelScreen>(NavigatorId.RootScreens, FortuneWheelScreen.Template);
        container.Single<EarnedSpin>();
        // FortuneWheel asks the audio service for its tick by this name, so both must change
        // together.
        container.AddSound("wheelTick", "sounds/reward/tick");
        container.AddTexts(("wheel/info", "Win a treat!"), ("wheel/spin", "Spin!"), ("wheel/again", "Try again"), ("wheel/leave", "No thanks"));
    }
}
