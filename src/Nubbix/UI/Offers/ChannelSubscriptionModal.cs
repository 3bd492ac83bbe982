/*
 * Invites the player to a video channel and rewards the visit. The presenter decides when to show
 * the modal, either after a number of context changes or at a quiet moment after play or the last
 * egg, and pushes it onto the root offers navigator. The modal opens the link, stores that the
 * invitation was accepted, and waits for the window to regain the focus before it requests the
 * reward. Both classes use the same saved flag: the modal sets it and the presenter checks it
 * before showing anything.
 */
using System.Numerics;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Analytics;
using Nubbix.Services.AppState;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;
using Nubbix.UI.Subscription;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.UI.Offers;

/// <summary>Invites the player to visit a video channel about the pet, and gives a reward when they return to the game.</summary>
public sealed class ChannelSubscriptionModal : OfferScreen
{
    /// <summary>
    /// Key of the saved flag. Visit sets it when the link has opened, which is before the reward is
    /// given.
    /// </summary>
    public const string ReceivedKey = "CHANNEL_SUBSCRIPTION_REWARD_RECEIVED";

    private const string OfferId = "ChannelSubscription", Category = "channel_subscription_modal";

    private static readonly AnimationClip<Dial> Inviting = new("Inviting", 2.4f, (pose, t) =>
    {
        (pose[Dial.Smile], pose[Dial.CheeksUp], pose[Dial.Brows], pose[Dial.MouthOpen]) = (1, 0.8f, 0.7f, 0.35f);
        pose[Dial.LeftArmUp] = 0.8f + 0.2f * Wave(t, 0.6f);
    }) { Loops = true };

    private readonly FeaturesBlock _amounts = new();
    /// <summary>
    /// Both buttons occupy the same place. OnStart activates the one whose name matches the
    /// configured colour, which must be exactly "green" or "red"; any other value leaves both
    /// hidden.
    /// </summary>
    private readonly RectNode _green = Subscribe("Green", Look.Energy), _red = Subscribe("Red", Look.Food);

    private string _linkURL = "";
    /// <summary>
    /// Set when the screen is left while the player had a choice; OnDestroy then reports the close.
    /// </summary>
    private bool _isClosed;

    /// <summary>Lasts from the visit until the window regains the focus.</summary>
    private Lifetime? _visit;

    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IOffersService _offers = null!;
    [Inject] private readonly ISavingService _saving = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly ILinks _links = null!;
    [Inject] private readonly SignalBus _signals = null!;

    public static RectNode Template()
    {
        var modal = new ChannelSubscriptionModal();
        var pet = new Tableau(new Vector2(620), new Node("Pet", new StagePet(Inviting)) { Scale = new Vector3(0.88f) }) { Middle = new Vector2(0, 2.9f) }.Template();
        return modal.Build(Sunburst.Template(300, "FFFFF2", "FFE3B0", "FFC3A0"), pet.On(360, 300), Pieces.Card(724, 760, radius: 56).On(360, 960),
            Pieces.Heading("channel/title", 54, 640).On(360, 660), Pieces.Line("channel/story", 28, 640).On(360, 724),
            Pieces.Picture("foods/cake", 130, 130).On(190, 860), Pieces.Picture("soaps/rainbow", 130, 130).On(360, 860), Pieces.Picture("eggs/allreward", 130, 130).On(530, 860),
            modal._amounts.Template(new Vector2(190, 950), new Vector2(360, 950), new Vector2(530, 950)), modal._green, modal._red);
    }

    protected override void OnStart()
    {
        _linkURL = _remoteConfig.GetValue("channelModalLinkURL").StringValue;
        var color = _remoteConfig.GetValue("channelModalButtonColor").StringValue;
        (_green.IsActive, _red.IsActive) = (color == "green", color == "red");
        _green.Get<Button>()!.Clicked += Visit;
        _red.Get<Button>()!.Clicked += Visit;
        _amounts.Show(ParcelContent.Once(_offers.GetOfferById(OfferId)), animated: false);
        // The cross appears only after the configured delay, so the player can't dismiss the
        // invitation with it right away.
        Waits.Forget(ShowCrossAfter(_remoteConfig.GetValue("channelModalCloseDelay").DoubleValue));
        _analytics.TrackEvent(Category, "open");
    }

    protected override void Leave(bool isTaken)
    {
        // CanChoose is read before the base class starts leaving. The |= keeps an earlier true if
        // Leave is called again.
        _isClosed |= CanChoose;
        base.Leave(isTaken);
    }

    protected override void OnDestroy()
    {
        if (_isClosed)
            _analytics.TrackEvent(Category, "close");
        base.OnDestroy();
    }

    private void Visit()
    {
        // Without a link, or if it can't be opened, nothing is saved or reported and no reward
        // follows.
        if (_linkURL == "" || !_links.Open(_linkURL))
            return;
        // Saved before the player returns, so the presenter won't invite them again even if the
        // game ends in the meantime.
        _saving.GetPackage(ReceivedKey, false).Item = true;
        _analytics.TrackEvent(Category, "subscribe");
        // Another press opens the link and is reported again, but must not add a second
        // subscription. The field is not reset after the return, so one screen requests the reward
        // at most once.
        if (_visit is not null)
            return;
        // ends with the game instead of with this screen, which the player may close before they come back
        var root = Container.Root;
        _visit = new Lifetime(root.Lifetime);
        _signals.Subscribe<AppStateChangeSignal>(signal =>
        {
            // The signal also reports the loss of focus, which happens on the way out and must not
            // trigger the reward.
            if (!signal.HasFocus)
                return;
            // Ending the lifetime first drops this subscription, so later focus changes don't
            // request the reward again.
            _visit.End();
            // Uses the root's Waits, because the reward must still be given if this screen is
            // already closed.
            root.Resolve<Waits>().Forget(GiveReward);
        }, _visit);
    }

    private async Task GiveReward()
    {
        // An open screen shows the reward itself through ShowReceived; a closed one leaves that to
        // the offers service.
        var isReceived = await _offers.TryReceiveOffer(OfferId, Category, showPresenter: !IsOpen);
        // Checked again because the player may have closed the screen during the await.
        if (!IsOpen)
            return;
        // A refused offer closes the screen through base.Leave, which bypasses the override above,
        // so no "close" event is recorded for it.
        if (isReceived)
            await ShowReceived();
        else
            base.Leave(isTaken: false);
    }

    private static RectNode Subscribe(string name, Color color) => TextButton.Template(name, "channel/visit", color).Sized(400, 104).On(360, 1090);
}

/// <summary>Shows the channel invitation at most once per session, and never after it was accepted or if no URL is configured.</summary>
public sealed class ChannelSubscriptionOfferPresenter(
    IRemoteConfigService remoteConfig, ISavingService saving, ITutorialService tutorial, QuietMoment quiet, Waits waits, SignalBus signals,
    [Inject(NavigatorId.RootOffers)] StackNavigator offers) : IChannelInvitation, IOfferPresenter
{
    private int _contextChanges;
    private bool _isShown;

    /// <summary>Reads the saved state first, whatever the config says: the first read adds it to the save.</summary>
    private bool MayPresent =>
        !saving.GetPackage(ChannelSubscriptionModal.ReceivedKey, false).Item && !_isShown && remoteConfig.GetValue("channelModalLinkURL").StringValue != "";

    public void Initialize() => signals.Subscribe<ContextChangeEventInfo>(() =>
    {
        var every = remoteConfig.GetValue("channelModalShowEveryContextChange").LongValue;
        // The counter rises on each context change, even while the option is off. With a setting
        // of 3 the modal may appear on changes 3, 6 and 9. A setting of 0 would divide by zero
        // without Math.Max, and the second condition then turns it into "never".
        if (++_contextChanges % Math.Max(1, every) == 0 && every > 0 && IsOn("channelModalShowOnContextChange"))
            TryPresent();
    });

    public void FollowPlay()
    {
        // The second option lifts the requirement that the game flow tutorial is completed.
        if (IsOn("channelModalShowAfterMinigameClose") && (IsOn("channelModalShowAfterMinigameTutorial") || tutorial.IsGameFlowTutorialCompleted()))
            Follow();
    }

    public void FollowLastEgg()
    {
        if (IsOn("channelModalShowWhenOutOfLootBox") && tutorial.IsGameFlowTutorialCompleted())
            Follow();
    }

    public bool TryPresent()
    {
        if (!MayPresent)
            return false;
        _isShown = true;
        offers.Push<ChannelSubscriptionModal>();
        return true;
    }

    private bool IsOn(string key) => remoteConfig.GetValue(key).BoolValue;

    private void Follow()
    {
        // Checked here so that no quiet moment is requested in vain. TryPresent checks again when
        // the moment comes, since a context change may have shown the modal by then.
        if (MayPresent)
            waits.Forget(quiet.Interrupt(PromptPriority.Wish, () =>
            {
                TryPresent();
                return Task.FromResult(true);
            }));
    }
}
