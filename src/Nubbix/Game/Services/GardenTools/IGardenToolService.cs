namespace Nubbix.Game.Services.GardenTools;

public interface IGardenToolService
{
    void Bootstrap();

    /// <summary>Null for a tool that the player doesn't have.</summary>
    GardenToolRecord? GetToolRecord(GardenToolType toolType);

    /// <summary>Adds one unit of a tool.</summary>
    void AddTool(GardenToolType toolType);

    bool IsToolAvailableToUse(GardenToolType toolType);

    /// <summary>Uses a tool once, or for as long as this frame lasts if it drains while it works. False when nothing is left.</summary>
    bool TryToUseTool(GardenToolType toolType);

    /// <summary>Updates the refill timers and completes those that have run out.</summary>
    void RecalculateTimeToRefill();
}
