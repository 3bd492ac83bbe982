namespace Nubbix.Services.Offers;

/// <summary>What the player is buying, for the case that the purchase ends without him: in a later visit, or after the game's sudden end.</summary>
[Saved("CachedOfferData")]
public sealed record CachedOfferData(Offer Offer, bool ShowPresenter, IFeatureArgs[] Args);
