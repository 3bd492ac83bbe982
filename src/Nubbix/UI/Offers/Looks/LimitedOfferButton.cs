/*
 * Keeps a side panel button in step with the limited-time offer. LimitedOfferPresenter holds the
 * state, and Refresh copies its activity, timer and outfit picture to the button, once on waking
 * and again at each status signal. A press asks the monetization service for the offer at the gift
 * button's placement instead of opening a screen directly.
 */
using System.Numerics;
using Nubbix.Game.Services.Monetization;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Offers;

/// <summary>Side panel button that opens the limited-time offer and shows its remaining time. Visible only while the offer is active.</summary>
public sealed class LimitedOfferButton : Component
{
    private readonly Image _look = new() { KeepsAspect = true };
    private readonly TimerDisplayer _timerDisplayer = new() { TimerFormat = TimerDisplayerFormat.MinutesAfterHours };

    [Inject] private readonly LimitedOfferPresenter _presenter = null!;
    [Inject] private readonly IInAppMonetizationService _offers = null!;
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly Content _content = null!;

    public static RectNode Template()
    {
        var lead = new LimitedOfferButton();
        var time = Caption.Template("offer/time", new Label { Size = 15, Color = Color.White, Fits = true }, new { time = "" }).Sized(74, 20);
        time.Add(lead._timerDisplayer);
        var picture = new RectNode("Look", lead._look).Sized(50, 50);
        var entry = SidePanelNavButton.Entry("Gift", "offer/name", picture, lead, new RectNode("Time", Surface.Flat(Look.Level, 9), time).Sized(82, 18).In(0, -7));
        // the time has a line of its own between picture and caption
        picture.AnchoredPosition = new Vector2(0, 23);
        return entry;
    }

    protected override void OnWake()
    {
        Node.Get<Button>()!.Clicked += () => Waits.Forget(_offers.ShowOfferAt(new Placement(OfferPlacement.GiftButton)));
        _signals.Subscribe<LimitedOfferStatusUpdatedSignal>(Refresh, Lifetime);
        // The offer may have started before this button woke, and the signal reports only changes,
        // so the first state must be read directly.
        Refresh();
    }

    private void Refresh()
    {
        Node.IsActive = _presenter.IsActive;
        // Passing null detaches the display from the timer once the offer is over.
        _timerDisplayer.SetTimer(_presenter.IsActive ? _presenter.Timer : null);
        // Chest is null if no outfit has been chosen yet. It stays set during the cooldown, so the
        // picture is loaded then too, although the button is hidden.
        if (_presenter.Chest is { } look)
            Waits.Forget(async () => _look.Sprite = await _content.LoadAsync<Sprite>(look.PreviewSpriteReference));
    }
}
