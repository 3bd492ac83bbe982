using Nubbix.Game.Services.Monetization;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Subscription;

/// <summary>
/// A subscription page with an advert button. It also serves as the "play wall": the page that blocks a mini game when the pet is too tired, where watching a video
/// lets the player play anyway.
/// </summary>
public abstract class PlayWallSub : SubPageVariant
{
    private const string IS_PLAY_WALL_ID = "PlayWallSub/IS_PLAY_WALL_ID";

    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject(IS_PLAY_WALL_ID, Optional = true)] private readonly string? _wall = null;

    protected bool IsPlayWall => _wall is not null;

    /// <summary>Whether an advert is followed by the same steps as a click on the close button. If false, the play wall just closes, and an ordinary page stays open.</summary>
    protected virtual bool ClosesAfterAdvert => true;

    protected FeaturesSubScreenContentData Words { get; private set; } = null!;

    /// <summary>Returns the context that opens the subscription page as the play wall.</summary>
    public static Action<Container> GetPlayWallContextDecorator() => scope =>
    {
        scope.Value("play_wall", IS_PLAY_WALL_ID);
        SubscriptionModal.GetContextDecorator("play_wall", scope.Resolve<IRemoteConfigService>().GetValue("playWallSubScreenVariantId").StringValue)(scope);
    };

    public override void OnClosed()
    {
        if (!IsPlayWall)
            Container.Root.Resolve<Waits>().Forget(_ads.TryShowInterstitial(InterstitialPlacements.SUB_SCREEN_CLOSE));
    }

    protected override void OnWake()
    {
        var words = RemoteConfig.GetValue(IsPlayWall ? "featuresPlayWallSubScreenSettings" : "featuresSubScreenSettings");
        Words = words.WithoutDefault.Parse<FeaturesSubScreenContentData>() ?? new FeaturesSubScreenContentData();
        base.OnWake();
    }

    protected async Task PressAdsButton()
    {
        if (!IsPlayWall)
        {
            await _ads.TryShowInterstitial(InterstitialPlacements.SUB_SCREEN_CLOSE);
            if (ClosesAfterAdvert)
                Modal.Close();
        }
        else if (await _ads.TryShowRewarded(RewardableVideoPlacements.SUB_PLAY_WALL))
        {
            if (ClosesAfterAdvert)
                Modal.Close(isPassed: true);
            else
                Modal.Pass();
        }
    }
}
