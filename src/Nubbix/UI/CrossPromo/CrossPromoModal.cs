/*
 * Builds a popup around one promotion and lets a caller wait until it is gone. Pressing the
 * picture opens the promoted page and then leaves; the close button just leaves. Both go through
 * Leave, which requests the close, completes the task behind ModalClosed and tracks the action.
 */
using System.Numerics;
using Nubbix.Game.Services.CrossPromo;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.CrossPromo;

/// <summary>Shows a promoted game instead of an interstitial. The close button appears after a configured delay.</summary>
public sealed class CrossPromoModal(CrossPromoData promoted) : DefaultModal
{
    private static readonly Vector2 Size = new(600, 700), PictureSize = new(540, 400);

    /// <summary>
    /// Leave and OnDestroy both complete this, so they use TrySetResult, which ignores the second
    /// attempt instead of throwing.
    /// </summary>
    private readonly TaskCompletionSource<bool> _modalClosed = new();

    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly ILinks _links = null!;

    private Button PromoButton { get; init; } = null!;

    public static RectNode Template(Container scope)
    {
        var popup = scope.Resolve<ICrossPromoService>().GetCrossPromoPopupData();
        // An empty promotion keeps the template buildable when the popup has none.
        var promoted = popup.CrossPromoData ?? new();
        var picture = new RemotePicture(promoted.ImageUrl, PictureSize, radius: 36).Template();
        picture.Add(new Button());
        // The title goes on the side the picture leaves free. With the title on top, the 400 high
        // picture reaches up to 150 and the title starts at 159; otherwise the picture ends at
        // -190 and the title's upper edge is at -205.
        picture.AnchoredPosition = new Vector2(0, popup.ShowTitleAtTop ? -50 : 10);
        var title = new RectNode("Title", new Label { Text = promoted.Title, Size = 48, Color = Look.Ink, Fits = true })
            { SizeDelta = new Vector2(500, 70), AnchoredPosition = new Vector2(0, popup.ShowTitleAtTop ? 194 : -240) };
        return new CrossPromoModal(promoted) { PromoButton = picture.Get<Button>()! }.Build("promotion/title", Size, hasCross: true, picture, title);
    }

    /// <summary>Completes with true when the modal closes, for any reason.</summary>
    public Task<bool> ModalClosed() => _modalClosed.Task;

    protected override void OnWake()
    {
        PromoButton.Clicked += () =>
        {
            _links.Open(promoted.PromoUrl);
            Leave("promo_click");
        };
        Waits.Forget(DelayCloseButton());
    }

    /// <summary>
    /// Covers a modal that is removed without Leave, whose caller would otherwise wait forever.
    /// </summary>
    protected override void OnDestroy() => _modalClosed.TrySetResult(true);

    protected override void HandleCloseButtonClick() => Leave("promo_modal_close");

    private void Leave(string action)
    {
        if (!IsOpen)
            return;
        Navigator.CreateCloseRequest(this);
        _modalClosed.TrySetResult(true);
        _analytics.TrackEvent("cross_promo_popup", action);
    }

    private async Task DelayCloseButton()
    {
        ShowCloseButtons(false);
        await Waits.Delay(_remoteConfig.GetValue("crossPromoCloseButtonDelay").LongValue);
        ShowCloseButtons(true);
    }
}
