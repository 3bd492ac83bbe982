/*
 * Opens the settings when the Button on its node is pressed, or the "No adverts" offer while the
 * offer picture covers it. ShowNoAdsButton starts Swap without waiting for it. Swap keeps
 * _adsButtonShown true for the whole animation, and HandlePress reads that flag at each press to
 * choose the modal.
 */
using Nubbix.Services.Analytics;
using Nubbix.UI.Offers;
using Nubbix.UI.Shop;

namespace Nubbix.UI;

/// <summary>The button that opens the settings. ShowNoAdsButton turns it into an offer for "No adverts" for a few seconds.</summary>
public sealed class SettingsAdsOfferButton : Component
{
    private const float FadeTime = 0.2f, PulseTime = 0.3f, PulsePause = 0.5f, PulseScale = 1.3f;
    private const int Pulses = 5;

    /// <summary>
    /// True from the start of Swap until its picture is destroyed. It blocks a second Swap and
    /// redirects presses to the offer.
    /// </summary>
    private bool _adsButtonShown;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject(NavigatorId.RootModals)] private readonly QueueNavigator _modalsNavigator = null!;
    [Inject(Optional = true)] private readonly IAnalyticsService? _analyticsService = null;

    public void ShowNoAdsButton()
    {
        if (!_adsButtonShown)
            Waits.Forget(Swap);
    }

    protected override void OnWake() => Node.Get<Button>()!.Clicked += HandlePress;

    private void HandlePress()
    {
        // A press does nothing while either modal is the current one, so it queues no duplicate.
        if (_modalsNavigator.Current is SettingsModal or NoAdsFullscreenModal)
            return;
        if (_adsButtonShown)
        {
            _modalsNavigator.Enqueue<NoAdsFullscreenModal>(NoAdsFullscreenModal.GetContextDecorator("settings_button_offer"));
            return;
        }
        _analyticsService?.TrackEvent("settings", "open_settings");
        _modalsNavigator.Enqueue<SettingsModal>();
    }

    /// <summary>Covers the button with the pulsing offer picture for a few seconds.</summary>
    private async Task Swap()
    {
        _adsButtonShown = true;
        var group = new CanvasGroup { Alpha = 0 };
        var face = Node.Add(new RectNode("No adverts", group,
            Pieces.Card(Rect.Size.X - 8, Rect.Size.Y - 8, Look.Mood, 24, Look.Mood.Shade()), Pieces.Picture(OfferIdsToSprites.SpriteOf("AdsOffer"), 64, 64)));
        await _tweens.Fade(group, 1, FadeTime);
        // One pulse takes 0.3 + 0.3 + 0.5 = 1.1 seconds, so five take 5.5. With both fades of 0.2,
        // the offer lasts about 5.9 seconds.
        for (var i = 0; i < Pulses; i++)
        {
            await _tweens.ScaleTo(face, PulseScale, PulseTime);
            await _tweens.ScaleTo(face, 1, PulseTime);
            await Waits.Delay(PulsePause);
        }
        await _tweens.Fade(group, 0, FadeTime);
        face.Destroy();
        _adsButtonShown = false;
    }
}
