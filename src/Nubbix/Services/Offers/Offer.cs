using System.Text.Json.Serialization;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Services.Offers;

/// <summary>What an offer costs: money (Product), watching a video advert, or nothing. Offers for Coins are not supported and give nothing. Saved as numbers: add new values at the end.</summary>
public enum OfferType { Product, Ads, Free, Coins }

/// <summary>A bundle of features and its price.</summary>
[Saved("Offer")]
public sealed record Offer(string Id = "", OfferType Type = OfferType.Product, string ProductId = "", float Cost = 0)
{
    public List<Feature> Features { get; init; } = [];
}

/// <summary>One part of an offer. The format of Value depends on the type.</summary>
[Saved("Feature")]
public sealed record Feature(FeatureType Type, string? Value = null, bool IsRestorable = false)
{
    [JsonConverter(typeof(AnyText))]
    public string Value { get; init; } = Value ?? "";
}

/// <summary>Saved as numbers: add new values at the end.</summary>
public enum FeatureType
{
    NoAds, Coins, Foods, Substances, LootBox, RandomFood, RandomSoap, RandomLootBox,
    RandomFoodByDay, RandomSoapByDay, RandomLootBoxByDay, RandomBonusLootBoxByDay,
    OfflineMode, UnlimitedEnergy, ChestOffer, FoodSet, SoapSet, TemporaryNoAds, UnlimitedGardenEnergy, ChestOfferList, GardenToolsSet,
}

/// <summary>The player's choice on the offer screen, such as an outfit. It is passed to the offer's feature of the matching type.</summary>
public interface IFeatureArgs
{
    FeatureType Type { get; }
}
