/*
 * Takes the payment for the food chosen with SetItem, which must be called before Execute, and
 * then adds one unit through the food service. One analytics event is sent before the payment and
 * another after it, both carrying the food type.
 */
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Shops;
using Nubbix.Services.Analytics;

namespace Nubbix.Game.Commands.Gameplay;

/// <summary>Buys one substance. Fails if the price isn't paid.</summary>
public sealed class ReceiveSubstance(IFoodService foods, IShopsService shops, IAnalyticsService analytics) : Command
{
    private const string SUBSTANCE = "substance";

    private (FoodType Type, ShopPrice Price)? _shopItem;

    public ReceiveSubstance SetItem(FoodType type, ShopPrice price)
    {
        _shopItem = (type, price);
        return this;
    }

    public override async Task Execute()
    {
        var (type, price) = _shopItem ?? throw new ArgumentException("SubstanceShopItem not setted");
        var prefix = price.Kind == ShopPrice.Type.Ads ? "substance_reward" : "";
        analytics.TrackEvent("satiety", prefix + "_started", new() { ["substance_type"] = $"{type}" });
        // Throwing here keeps unpaid food out of the stock and the completed event unsent.
        if (!await shops.TryPayThePrice(price, SUBSTANCE))
            throw new CannotPayException();
        analytics.TrackEvent("satiety", prefix + "_completed", new() { ["substance_type"] = $"{type}" });
        foods.AddSubstance(type, 1);
    }
}
