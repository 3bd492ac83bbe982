/*
 * Finds an offer's picture by searching a short fixed list for its id.
 */
namespace Nubbix.UI.Shop;

public sealed record OfferIdToSprite(string OfferId, string Sprite);

/// <summary>Maps offer ids to their pictures.</summary>
public static class OfferIdsToSprites
{
    public static IReadOnlyList<OfferIdToSprite> OfferIdToSpriteList { get; } =
    [
        new("AdsOffer", "shop/sleeping-screen"), new("SubTrialWeekly", "offers/parcel"), new("SubTrialMonthly", "offers/parcel"), new("SubTrialYearly", "offers/parcel"),
    ];

    /// <summary>
    /// First throws if the id is not listed, so a new offer needs an entry.
    /// </summary>
    public static string SpriteOf(string offerId) => OfferIdToSpriteList.First(entry => entry.OfferId == offerId).Sprite;
}
