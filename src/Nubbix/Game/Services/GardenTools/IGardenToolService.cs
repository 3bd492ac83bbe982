namespace Nubbix.Game.Services.GardenTools;

public interface IGardenToolService
{
    void Bootstrap();

    /// <summary>Null for a tool that the player doesn't have.</summary>
    GardenToolRecord? GetToolRecord(GardenToolType toolType);

    /// <summary>One more use of a tool.</summary>
    void AddTool(GardenToolType toolType);

    bool IsToolAvailableToUse(GardenToolType toolType);

    /// <summary>Uses a tool once, or for as long as this frame lasts if it drains while it works. False when nothing is left.</summary>
    bool TryToUseTool(GardenToolType toolType);

    /// <summary>Brings the refills up to the clock, and ends those that are over.</summary>
    void RecalculateTimeToRefill();
}
