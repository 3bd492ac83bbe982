namespace Nubbix.Services.Offers;

/// <summary>A purchase in progress, saved in case it completes in a later session (deferred payment or a crash).</summary>
[Saved("CachedOfferData")]
public sealed record CachedOfferData(Offer Offer, bool ShowPresenter, IFeatureArgs[] Args);
