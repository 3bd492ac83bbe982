namespace Nubbix.Services.Offers.Appliers;

/// <summary>Creates the applier for each type of offer feature (one part of an offer's contents). An applier grants its feature to the player.</summary>
public sealed class FeaturesAppliersFactory(Container container)
{
    private static readonly Dictionary<FeatureType, Type> Appliers = new()
    {
        [FeatureType.NoAds] = typeof(NoAdsApplier),
        [FeatureType.Foods] = typeof(FoodsApplier),
        [FeatureType.Substances] = typeof(SubstancesApplier),
        [FeatureType.LootBox] = typeof(LootBoxApplier),
        [FeatureType.RandomFood] = typeof(RandomFoodApplier),
        [FeatureType.RandomSoap] = typeof(RandomSoapApplier),
        [FeatureType.RandomLootBox] = typeof(RandomLootBoxApplier),
        [FeatureType.OfflineMode] = typeof(OfflineModeApplier),
        [FeatureType.UnlimitedEnergy] = typeof(UnlimitedEnergyApplier),
        [FeatureType.ChestOffer] = typeof(ChestOfferApplier),
        [FeatureType.FoodSet] = typeof(FoodSetApplier),
        [FeatureType.SoapSet] = typeof(SoapSetApplier),
        [FeatureType.TemporaryNoAds] = typeof(TemporaryNoAdsApplier),
        [FeatureType.UnlimitedGardenEnergy] = typeof(UnlimitedGardenEnergy),
        [FeatureType.ChestOfferList] = typeof(ChestOfferList),
        [FeatureType.GardenToolsSet] = typeof(GardenToolsSetApplier),
    };

    /// <summary>Maps each recurring feature to the feature that it grants each time.</summary>
    private static readonly Dictionary<FeatureType, FeatureType> ByDays = new()
    {
        [FeatureType.RandomFoodByDay] = FeatureType.RandomFood,
        [FeatureType.RandomSoapByDay] = FeatureType.RandomSoap,
        [FeatureType.RandomLootBoxByDay] = FeatureType.RandomLootBox,
        [FeatureType.RandomBonusLootBoxByDay] = FeatureType.RandomLootBox,
    };

    /// <summary>Returns null for a type without an applier. Throws if the feature's value is invalid.</summary>
    public IFeatureApplier? Create(Feature feature, IFeatureArgs? args = null)
    {
        if (Make(feature.Type) is not { } applier)
            return null;
        applier.SetValue(feature.Value);
        if (args is not null && applier is IFeatureWithArgsApplier chosen)
            chosen.SetArguments(args);
        return applier;
    }

    private IFeatureApplier? Make(FeatureType type) =>
        ByDays.TryGetValue(type, out var goods) ? container.Create<ByDaysFeatureApplier>(Make(goods)!)
        : Appliers.TryGetValue(type, out var applier) ? (IFeatureApplier)container.Create(applier)
        : null;
}
