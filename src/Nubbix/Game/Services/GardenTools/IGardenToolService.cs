namespace Nubbix.Game.Services.GardenTools;

public interface IGardenToolService
{
    void Bootstrap();

    /// <summary>Returns a tool's record, even if the tool is used up; null if there is none.</summary>
    GardenToolRecord? GetToolRecord(GardenToolType toolType);

    /// <summary>Adds one unit of a tool.</summary>
    void AddTool(GardenToolType toolType);

    bool IsToolAvailableToUse(GardenToolType toolType);

    /// <summary>Consumes one unit of a tool or, if the tool drains continuously, one frame's worth. False when nothing is left.</summary>
    bool TryToUseTool(GardenToolType toolType);

    /// <summary>Updates the refill timers and completes those that have run out.</summary>
    void RecalculateTimeToRefill();
}
