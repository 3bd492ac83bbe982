namespace Nubbix.Game.Services.Rarity;

public enum RarityType { Common, Uncommon, Rare, Legendary }

/// <summary>The relative weight of a rarity in a roll.</summary>
public readonly record struct RarityWeights(RarityType Rarity, float Weight);
