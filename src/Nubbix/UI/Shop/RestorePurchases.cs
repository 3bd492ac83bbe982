/*
 * Shows a row whose button restores purchases and then queues RestoredModal. It lays out its own
 * low row instead of calling Card, so it must put itself on the node.
 */
using Nubbix.Services.InApp;
using Nubbix.UI.Offers;

namespace Nubbix.UI.Shop;

/// <summary>Shop row that restores permanent purchases from the store.</summary>
public sealed class RestorePurchases : ShopSection
{
    [Inject] private readonly IInAppService _inApp = null!;
    [Inject(NavigatorId.RootModals)] private readonly QueueNavigator _modals = null!;

    public override string Id => "RestorePurchases";

    public override RectNode Template() =>
        new RectNode(Id, this, Surface.Flat(Look.Panel.WithAlpha(0.7f), 34),
            Caption.Template("settings/bought", new Label { Size = 25, Font = Font.Body, Color = Look.Ink, Align = Align.Left }).Sized(360, 40).In(-130, 0),
            Pay("shop/restore", Look.Panel, Restore).Quiet().WithFontSize(30).Sized(190, 64).In(226, 0)).Sized(680, 80);

    private async Task Restore()
    {
        // If the restore throws, no modal is queued, but Pay still enables the button again.
        await _inApp.RestorePurchases();
        _modals.Enqueue<RestoredModal>();
    }
}
