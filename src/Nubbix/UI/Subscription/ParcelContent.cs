using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Subscription;

/// <summary>
/// Item counts of a parcel, per day or in total for a one-off offer, plus the bonus eggs and their interval in days. A kind of item that the offer lacks has the
/// count 0.
/// </summary>
public sealed record ParcelContent(int Meals, int Soaps, int Eggs, int BonusEggs, int BonusDays)
{
    public static ParcelContent Of(Offer offer)
    {
        return new ParcelContent(Read<RandomFood>(FeatureType.RandomFoodByDay, FeatureType.RandomFood)?.Count ?? 0, Read<RandomSoap>(FeatureType.RandomSoapByDay, FeatureType.RandomSoap)?.Count ?? 0,
            Read<RandomLootBox>(FeatureType.RandomLootBoxByDay, FeatureType.RandomLootBox)?.Count ?? 0,
            Read<RandomLootBox>(FeatureType.RandomBonusLootBoxByDay)?.Count ?? 0, Read<ByDaysApplierData>(FeatureType.RandomBonusLootBoxByDay)?.DaysInterval ?? 0);

        // the first type that the offer has: a one-off gift must not hide the daily goods
        T? Read<T>(params FeatureType[] types) where T : class =>
            types.Select(type => offer.Features.Find(feature => feature.Type == type)).FirstOrDefault(feature => feature is not null) is { } feature ? ParameterVariant.Read<T>(feature.Value) : null;
    }
}
