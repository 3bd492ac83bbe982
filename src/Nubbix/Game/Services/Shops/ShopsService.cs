using Nubbix.Game.Services.Monetization;

namespace Nubbix.Game.Services.Shops;

public enum ShopPriceType { Coins, Ads }

public sealed record ShopPrice(ShopPriceType Type, int Amount = 0)
{
    public static readonly ShopPrice OneVideo = new(ShopPriceType.Ads);
}

public interface IShopsService
{
    /// <summary>Ends when the player has paid, or won't.</summary>
    Task<bool> TryPayThePrice(ShopPrice price, string placement);
}

/// <summary>Nobody can pay with coins.</summary>
public sealed class ShopsService(IAdsMonetizationService ads) : IShopsService
{
    public async Task<bool> TryPayThePrice(ShopPrice price, string placement) =>
        price.Type == ShopPriceType.Ads && await ads.TryShowRewarded("shopsServicePayPrice");
}

public static class ShopsServiceInstaller
{
    public static void Install(Container container) => container.Single<ShopsService>();
}
