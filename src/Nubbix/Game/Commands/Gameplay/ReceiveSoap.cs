using Nubbix.Game.Services.Shops;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.Commands.Gameplay;

/// <summary>One more soap, for a video.</summary>
public sealed class ReceiveSoap(SoapType type, IWashingService washing, IShopsService shops, IAnalyticsService analytics) : Command
{
    public override async Task Execute()
    {
        analytics.TrackEvent("hygiene", "ads_by_soap_started");
        if (!await shops.TryPayThePrice(ShopPrice.OneVideo, "soap"))
            return;
        washing.AddSoap(type);
        analytics.TrackEvent("hygiene", "ads_by_soap_completed");
    }
}
