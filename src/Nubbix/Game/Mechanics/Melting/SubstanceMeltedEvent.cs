using Nubbix.Game.Services.Foods;

namespace Nubbix.Game.Mechanics.Melting;

/// <summary>The player has made a food of its substance.</summary>
public readonly record struct SubstanceMeltedEvent(FoodType FoodType);
