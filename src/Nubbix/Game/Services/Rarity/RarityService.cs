using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.Rarity;

/// <summary>Provides item rarities and the relative probability of rolling each rarity. Items without a configured rarity are common.</summary>
public interface IRarityService
{
    void Bootstrap();
    RarityType GetCustomizationRarity(string id);
    RarityType GetFoodRarity(FoodType id);
    RarityType GetSoapRarity(SoapType id);

    /// <summary>Returns the relative probability of rolling this rarity or, for null, of rolling no reward.</summary>
    float GetRarityWeight(RarityType? rarityType);

    /// <summary>Returns the sum of all configured weights, without that of rolling no reward.</summary>
    float GetRaritySum();
}

public sealed class RarityService(IRemoteConfigService remoteConfig) : IRarityService
{
    private Dictionary<string, RarityType> _customizations = [];
    private Dictionary<FoodType, RarityType> _foods = [];
    private Dictionary<SoapType, RarityType> _soaps = [];
    private List<RarityWeights> _weights = [];
    private float _emptyWeight;

    public void Bootstrap()
    {
        _customizations = Read<string>("customizationItemsRarity");
        _foods = Read<FoodType>("foodItemsRarity");
        _soaps = Read<SoapType>("soapItemsRarity");
        _weights = remoteConfig.GetValue("rarityWeights").ParseList<RarityWeights>();
        _emptyWeight = (float)remoteConfig.GetValue("emptyWeights").DoubleValue;
    }

    public RarityType GetCustomizationRarity(string id) => _customizations.GetValueOrDefault(id);
    public RarityType GetFoodRarity(FoodType id) => _foods.GetValueOrDefault(id);
    public RarityType GetSoapRarity(SoapType id) => _soaps.GetValueOrDefault(id);

    public float GetRarityWeight(RarityType? rarityType) =>
        rarityType is null ? _emptyWeight : _weights.Find(one => one.Rarity == rarityType).Weight;

    public float GetRaritySum() => _weights.Sum(one => one.Weight);

    /// <summary>An item that the config lists under two rarities gets the first of them.</summary>
    private Dictionary<T, RarityType> Read<T>(string key) where T : notnull
    {
        var rarities = new Dictionary<T, RarityType>();
        foreach (var (rarity, items) in remoteConfig.GetValue(key).Parse<Dictionary<RarityType, List<T>>>() ?? [])
        {
            foreach (var item in items)
                rarities.TryAdd(item, rarity);
        }
        return rarities;
    }
}

public static class RarityServiceInstaller
{
    public static void Install(Container container) => container.Single<RarityService>();
}
