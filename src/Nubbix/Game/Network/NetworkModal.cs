using System.Numerics;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.Network;

/// <summary>Tells that the network is away, and looks again when asked to.</summary>
public sealed class NetworkModal : DefaultModal
{
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly INetworkManager _network = null!;
    [Inject] private readonly ISubOfferPresenter _parcel = null!;

    public required Button TryAgainButton { get; init; }

    public static RectNode Template()
    {
        var tryAgain = TextButton.Template("Try again", "network/retry", Look.Water);
        tryAgain.AnchoredPosition = new Vector2(0, -110);
        return new NetworkModal { TryAgainButton = tryAgain.Get<Button>()! }.Build("network/lost", new Vector2(600, 440), hasCross: true,
            Story("network/check", new Vector2(480, 100), 20), tryAgain);
    }

    protected override void OnStart()
    {
        base.OnStart();
        TryAgainButton.Clicked += () => Waits.Forget(TryAgain);
        _analytics.TrackEvent("no_internet_modal", "shown");
    }

    /// <summary>Whoever has no network may still look at the daily parcel. As long as it is away, the question comes again.</summary>
    protected override void HandleCloseButtonClick()
    {
        base.HandleCloseButtonClick();
        _parcel.TryShowSubscription("network_modal", ignoreTimeout: true);
    }

    private async Task TryAgain()
    {
        _analytics.TrackEvent("no_internet_modal", "try_again_press");
        TryAgainButton.IsInteractable = false;
        try
        {
            await _network.RetryConnection();
        }
        finally
        {
            TryAgainButton.IsInteractable = true;
        }
    }
}
