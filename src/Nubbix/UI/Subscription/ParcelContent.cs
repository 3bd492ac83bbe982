using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Subscription;

/// <summary>
/// Item counts of an offer, per day or in total, plus the bonus eggs and their interval in days. A kind of item that the offer lacks has the count 0.
/// </summary>
public sealed record ParcelContent(int Meals, int Soaps, int Eggs, int BonusEggs, int BonusDays)
{
    /// <summary>What the offer brings every day.</summary>
    public static ParcelContent Daily(Offer offer) => Of(offer, FeatureType.RandomFoodByDay, FeatureType.RandomSoapByDay, FeatureType.RandomLootBoxByDay);

    /// <summary>What the offer brings once.</summary>
    public static ParcelContent Once(Offer offer) => Of(offer, FeatureType.RandomFood, FeatureType.RandomSoap, FeatureType.RandomLootBox);

    private static ParcelContent Of(Offer offer, FeatureType food, FeatureType soap, FeatureType egg)
    {
        return new ParcelContent(Read<RandomFood>(food)?.Count ?? 0, Read<RandomSoap>(soap)?.Count ?? 0, Read<RandomLootBox>(egg)?.Count ?? 0,
            Read<RandomLootBox>(FeatureType.RandomBonusLootBoxByDay)?.Count ?? 0, Read<ByDaysApplierData>(FeatureType.RandomBonusLootBoxByDay)?.DaysInterval ?? 0);

        T? Read<T>(FeatureType type) where T : class => offer.Features.Find(feature => feature.Type == type) is { } feature ? ParameterVariant.Read<T>(feature.Value) : null;
    }
}
