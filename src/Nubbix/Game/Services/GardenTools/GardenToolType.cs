namespace Nubbix.Game.Services.GardenTools;

public enum GardenToolType { Seeds, Fertilizer, WateringCan, Shovel, NotEquipped }
