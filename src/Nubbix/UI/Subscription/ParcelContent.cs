using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Subscription;

/// <summary>What a parcel brings every day, and how many eggs more every few days. What isn't in it counts 0.</summary>
public sealed record ParcelContent(int Meals, int Soaps, int Eggs, int BonusEggs, int BonusDays)
{
    public static ParcelContent Of(Offer offer)
    {
        return new ParcelContent(Read<RandomFood>(FeatureType.RandomFoodByDay)?.Count ?? 0, Read<RandomSoap>(FeatureType.RandomSoapByDay)?.Count ?? 0,
            Read<RandomLootBox>(FeatureType.RandomLootBoxByDay)?.Count ?? 0,
            Read<RandomLootBox>(FeatureType.RandomBonusLootBoxByDay)?.Count ?? 0, Read<ByDaysApplierData>(FeatureType.RandomBonusLootBoxByDay)?.DaysInterval ?? 0);

        T? Read<T>(FeatureType type) where T : class => offer.Features.Find(feature => feature.Type == type) is { } feature ? ParameterVariant.Read<T>(feature.Value) : null;
    }
}
