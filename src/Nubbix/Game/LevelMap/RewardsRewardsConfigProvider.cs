using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Shops;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.LevelMap;

/// <summary>The shop price of a food.</summary>
public sealed record SubstanceShopItem(FoodType Type, ShopPrice Price);

/// <summary>The shop price of a soap.</summary>
public sealed record SoapShopItem(SoapType Type, ShopPrice Price);

/// <summary>Shop prices, used to rank level rewards by the kind of price, not the amount.</summary>
public interface IRewardsConfigProvider
{
    IReadOnlyList<SubstanceShopItem> FoodShopItems { get; }
    IReadOnlyList<SoapShopItem> SoapShopItems { get; }
}

public sealed class RewardsRewardsConfigProvider(IRemoteConfigService remoteConfig) : IRewardsConfigProvider
{
    public IReadOnlyList<SubstanceShopItem> FoodShopItems { get; } = remoteConfig.GetValue("substancesShop").WithoutDefault.ParseList<SubstanceShopItem>();
    public IReadOnlyList<SoapShopItem> SoapShopItems { get; } = remoteConfig.GetValue("soapsShop").WithoutDefault.ParseList<SoapShopItem>();
}
