namespace Nubbix.Game.Services.Rarity;

public enum RarityType { Common, Uncommon, Rare, Legendary }

/// <summary>The relative probability of rolling a rarity.</summary>
public readonly record struct RarityWeights(RarityType Rarity, float Weight);
