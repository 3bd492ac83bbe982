using Nubbix.Game.Services.Foods;

namespace Nubbix.Game.Mechanics.Melting;

/// <summary>Fired when the player has melted a substance into food.</summary>
public readonly record struct SubstanceMeltedEvent(FoodType FoodType);
