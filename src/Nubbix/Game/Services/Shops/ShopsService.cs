using System.Text.Json.Serialization;
using Nubbix.Game.Services.Monetization;

namespace Nubbix.Game.Services.Shops;

public sealed record ShopPrice([property: JsonPropertyName("type")] ShopPrice.Type Kind, int Amount = 0)
{
    public static readonly ShopPrice OneVideo = new(Type.Ads);

    public enum Type { Coins, Ads }
}

public sealed class CannotPayException() : Exception("Cannot pay");

public interface IShopsService
{
    /// <summary>Completes with true once the player has paid, or false if they didn't.</summary>
    Task<bool> TryPayThePrice(ShopPrice price, string placement);
}

/// <summary>Takes payment by rewarded video. Prices in coins always fail, as the game has no coins.</summary>
public sealed class ShopsService(IAdsMonetizationService ads) : IShopsService
{
    public async Task<bool> TryPayThePrice(ShopPrice price, string placement) =>
        price.Kind == ShopPrice.Type.Ads && await ads.TryShowRewarded(RewardableVideoPlacements.SHOPS_SERVICE_PAY_PRICE);
}

public static class ShopsServiceInstaller
{
    public static void Install(Container container) => container.Single<ShopsService>();
}
