/*
 * Sells the soap chosen with SetItem: Execute asks the shop service for the payment and adds the
 * soap only once that succeeds. Without an earlier SetItem it throws ArgumentException.
 */
using Nubbix.Game.Services.Shops;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.Commands.Gameplay;

/// <summary>Buys one soap. Fails if the price isn't paid.</summary>
public sealed class ReceiveSoap(IWashingService washing, IShopsService shops, IAnalyticsService analytics) : Command
{
    private const string SOAP = "soap";

    private (SoapType Type, ShopPrice Price)? _shopItem;

    public ReceiveSoap SetItem(SoapType type, ShopPrice price)
    {
        _shopItem = (type, price);
        return this;
    }

    public override async Task Execute()
    {
        var (type, price) = _shopItem ?? throw new ArgumentException("SoapShopItem not setted");
        Track("ads_by_soap_started");
        if (!await shops.TryPayThePrice(price, SOAP))
            throw new CannotPayException();
        washing.AddSoap(type);
        Track("ads_by_soap_completed");

        // Reports only purchases priced in adverts. A failed payment throws before the second
        // call, so it leaves a started event without a completed one.
        void Track(string action)
        {
            if (price.Kind == ShopPrice.Type.Ads)
                analytics.TrackEvent("hygiene", action);
        }
    }
}
