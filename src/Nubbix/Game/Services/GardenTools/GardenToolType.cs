namespace Nubbix.Game.Services.GardenTools;

/// <summary>Saved as numbers, and in rewards as names: add new values at the end, and rename none.</summary>
public enum GardenToolType { Seeds, Fertilizer, WateringCan, Shovel, NotEquipped }
