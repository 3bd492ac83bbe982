using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;
using Nubbix.UI.Offers;

namespace Nubbix.UI.EggRoom;

/// <summary>The egg room's screen. Its buttons belong to the scene, because they depend on the scene's state machine.</summary>
public sealed class EggRoomScreen : FadingStackScreen, IHeaderSetupProvider
{
    [Inject] private readonly IAnalyticsService _analyticsService = null!;
    [Inject] private readonly IInAppMonetizationService _inAppMonetizationService = null!;
    [Inject] private readonly OfferMoments _offerMoments = null!;

    public HeaderSetup HeaderSetup { get; } = new(headerEnabled: true, experienceBarEnabled: true, lootBoxPanelEnabled: true,
        rightButtonEnabled: false, propertiesPanelEnabled: false, LootBoxPanelPosition.Center);

    public static RectNode Template() => new RectNode("Egg room", new EggRoomScreen(), new CanvasGroup()).Stretch();

    protected override void OnStart()
    {
        _inAppMonetizationService.ShowOfferAt(new Placement(OfferPlacement.OpenEggScreen));
        _analyticsService.TrackEvent("egg_room", "open");
    }

    protected override void OnDestroy()
    {
        _offerMoments.Wait(OfferPlacement.CloseEggScreen);
        _analyticsService.TrackEvent("egg_room", "close");
    }
}
