namespace Nubbix.Game.Services.Rarity;

public enum RarityType { Common, Uncommon, Rare, Legendary }

/// <summary>How often a rarity is drawn, beside the others.</summary>
public readonly record struct RarityWeights(RarityType Rarity, float Weight);
