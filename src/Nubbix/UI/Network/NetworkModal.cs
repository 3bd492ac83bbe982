/*
 * Tells the player that the connection is lost and lets them test it again. Template builds the
 * modal around its retry button, and OnWake connects that button and reports the modal as shown. A
 * press is reported first and then starts a test through the network manager, unless one is still
 * running. Closing the modal hands over to the network manager as well, through OfferParcel.
 */
using System.Numerics;
using Nubbix.Game.Network;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.Network;

/// <summary>The "No internet" modal, with a retry button.</summary>
public sealed class NetworkModal : DefaultModal
{
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly INetworkManager _network = null!;

    /// <summary>
    /// Starts out completed so that the first press gets through. A failed or cancelled task counts
    /// as completed too, so the player can retry after an error.
    /// </summary>
    private Task _test = Task.CompletedTask;

    public required Button TryAgainButton { get; init; }

    public static RectNode Template()
    {
        var tryAgain = TextButton.Template("Try again", "network/retry", Look.Water);
        tryAgain.AnchoredPosition = new Vector2(0, -110);
        return new NetworkModal { TryAgainButton = tryAgain.Get<Button>()! }.BuildHeld(Peek.Puzzled, "network/lost", new Vector2(600, 440), hasCross: true,
            BodyText("network/check", new Vector2(480, 100), 20), tryAgain);
    }

    protected override void OnWake()
    {
        TryAgainButton.Clicked += TryAgain;
        _analytics.TrackEvent("no_internet_modal", "shown");
    }

    protected override void HandleCloseButtonClick()
    {
        base.HandleCloseButtonClick();
        _network.OfferParcel();
    }

    private void TryAgain()
    {
        _analytics.TrackEvent("no_internet_modal", "try_again_press");
        // the button stays enabled during a test, because every press is reported
        if (_test.IsCompleted)
            Waits.Forget(_test = _network.RetryConnection());
    }
}
