namespace Nubbix.Game.Services.GardenTools;

/// <summary>Saved as numbers: add new values at the end.</summary>
public enum GardenToolType { Seeds, Fertilizer, WateringCan, Shovel, NotEquipped }
