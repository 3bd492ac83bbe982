namespace Nubbix.Game.Services.Monetization;

/// <summary>
/// The order in which a placement's offers are shown: by falling or rising OfferTierWeight (ToSmallestTier, ToHigherTier), alternately from the start and the end of
/// the configured list (FirstToEnd), or first every second offer and then the others (Alternation).
/// </summary>
public enum CascadeStrategy { ToSmallestTier, ToHigherTier, FirstToEnd, Alternation }

/// <summary>Which answer ends a cascade (a sequence of offers) early.</summary>
public enum CascadeInterruptionStrategy { None, OnPurchase, OnReject }

/// <summary>The price tier of an offer type. A type without a tier is never shown.</summary>
public sealed record OfferTypeTier(OfferType Type = default, string Tier = "");

/// <summary>A price tier's rank, by which offers are sorted. It is unrelated to the player's weight.</summary>
public sealed record OfferTierWeight(string Tier = "", int Weight = 0);

/// <summary>How much accepting an offer of this tier raises the player's weight, the score that unlocks higher price tiers.</summary>
public sealed record TierAddWeight(string Tier = "", int AddedWeight = 0);

/// <summary>The price tiers shown to players whose weight (the score that accepting offers raises and declining lowers) is in this inclusive range.</summary>
public sealed record WeightGroup(int MinWeight = 0, int MaxWeight = 0)
{
    public List<string> TiersToShow { get; init; } = [];
}

/// <summary>For a range of exhaustion (offer fatigue): the maximum number of offers in a row, and how accepting or declining changes the exhaustion.</summary>
public sealed record ExhaustionGroup(
    int MinExhaustion = 0, int MaxExhaustion = 0, int CascadeNumber = 0, int ExhaustionDecrease = 0, int ExhaustionAddedOnCanceled = 0, List<PlacementOverride>? PlacementOverride = null);

public sealed record PlacementOverride(OfferPlacement OfferPlacement = default, CascadeStrategy CascadeStrategy = default, CascadeInterruptionStrategy CascadeInterruptionStrategy = default);

public sealed record OfferGroup(string Type = "")
{
    public List<OfferType> Offers { get; init; } = [];
}

/// <summary>The offer groups that a placement may show.</summary>
public sealed record PlacementGroups(OfferPlacement Placement = default)
{
    public List<string> Groups { get; init; } = [];
}

/// <summary>The variant of the subscription screen that a placement shows.</summary>
public sealed record PlacementSubVariant(OfferPlacement Placement = default, string SubVariant = "");
