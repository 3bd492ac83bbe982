using System.Numerics;
using Nubbix.Game.Services.Monetization;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Offers;

/// <summary>Side panel button that opens the limited-time offer and shows its remaining time. Visible only while the offer is active.</summary>
public sealed class LimitedOfferButton : Component
{
    private const float TimeHeight = 24;

    private readonly Image _look = new() { KeepsAspect = true };
    private readonly TimerDisplayer _timerDisplayer = new() { TimerFormat = TimerDisplayerFormat.MinutesAfterHours };

    [Inject] private readonly LimitedOfferPresenter _presenter = null!;
    [Inject] private readonly IInAppMonetizationService _offers = null!;
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly Content _content = null!;

    public static RectNode Template()
    {
        var lead = new LimitedOfferButton();
        var time = Caption.Template("offer/time", new Label { Size = 15, Color = Color.White, Fits = true }, new { time = "" }).Sized(74, 22);
        time.Add(lead._timerDisplayer);
        var badge = new RectNode("Time", Surface.Flat(Look.Level, 10), time).Sized(82, 20);
        var entry = SidePanelNavButton.Entry("Gift", "offer/name", new RectNode("Look", lead._look).Sized(64, 64), lead);
        // the time has a line of its own below the caption
        foreach (var part in entry.Children.OfType<RectNode>())
            part.AnchoredPosition += new Vector2(0, TimeHeight / 2);
        entry.SizeDelta += new Vector2(0, TimeHeight);
        entry.Add(badge.In(0, 12 - entry.SizeDelta.Y / 2));
        return entry;
    }

    protected override void OnWake()
    {
        Node.Get<Button>()!.Clicked += () => Waits.Forget(_offers.ShowOfferAt(new Placement(OfferPlacement.GiftButton)));
        _signals.Subscribe<LimitedOfferStatusUpdatedSignal>(Refresh, Lifetime);
        Refresh();
    }

    private void Refresh()
    {
        Node.IsActive = _presenter.IsActive;
        _timerDisplayer.SetTimer(_presenter.IsActive ? _presenter.Timer : null);
        if (_presenter.Chest is { } look)
            Waits.Forget(async () => _look.Sprite = await _content.LoadAsync<Sprite>(look.PreviewSpriteReference));
    }
}
