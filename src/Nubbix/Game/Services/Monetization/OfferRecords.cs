namespace Nubbix.Game.Services.Monetization;

/// <summary>The order in which one moment's offers follow each other.</summary>
public enum CascadeStrategy { ToSmallestTier, ToHigherTier, FirstToEnd, Alternation }

/// <summary>What ends a cascade before its time.</summary>
public enum CascadeInterruptionStrategy { None, OnPurchase, OnReject }

/// <summary>How dear a kind of offer is. One without a tier never comes.</summary>
public sealed record OfferTypeTier(OfferType Type = default, string Tier = "");

public sealed record OfferTierWeight(string Tier = "", int Weight = 0);

/// <summary>Whoever takes an offer of this tier is shown dearer ones later.</summary>
public sealed record TierAddWeight(string Tier = "", int AddedWeight = 0);

/// <summary>The tiers for players of this weight, both ends included.</summary>
public sealed record WeightGroup(int MinWeight = 0, int MaxWeight = 0)
{
    public List<string> TiersToShow { get; init; } = [];
}

/// <summary>How many offers a player bears who is so tired of them, and what his answers change.</summary>
public sealed record ExhaustionGroup(
    int MinExhaustion = 0, int MaxExhaustion = 0, int CascadeNumber = 0, int ExhaustionDecrease = 0, int ExhaustionAddedOnCanceled = 0, List<PlacementOverride>? PlacementOverride = null);

public sealed record PlacementOverride(OfferPlacement OfferPlacement = default, CascadeStrategy CascadeStrategy = default, CascadeInterruptionStrategy CascadeInterruptionStrategy = default);

public sealed record OfferGroup(string Type = "")
{
    public List<OfferType> Offers { get; init; } = [];
}

/// <summary>Names the groups whose offers may come at a moment.</summary>
public sealed record PlacementGroups(OfferPlacement Placement = default)
{
    public List<string> Groups { get; init; } = [];
}

/// <summary>Which of its faces the daily parcel's page shows there.</summary>
public sealed record PlacementSubVariant(OfferPlacement Placement = default, string SubVariant = "");
