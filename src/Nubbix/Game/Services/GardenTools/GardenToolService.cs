/*
 * Keeps one record per garden tool and finds it by type, while GardenToolRecord does the
 * arithmetic of use and refill. Bootstrap must run first: it loads the records, applies the
 * configured behaviour and catches up on refills. Until then the list is empty, so lookups return
 * null and no tool is available. Refill times move on only when RecalculateTimeToRefill is called.
 */
using Nubbix.Services.Bootstrap;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.GardenTools;

/// <summary>Manages the player's garden tools. Amounts come from the save, behaviour from the remote config.</summary>
public sealed class GardenToolService(IRemoteConfigService remoteConfig, ISavingService saving, Clock clock) : IGardenToolService
{
    private const string GARDEN_TOOL_RECORDS = "GARDEN/TOOL_RECORDS";

    private List<GardenToolRecord> _records = [];

    public void Bootstrap()
    {
        _records = saving.GetPackage(GARDEN_TOOL_RECORDS, new List<GardenToolRecord>()).Item;
        var tuned = remoteConfig.GetValue("gardenTools").Parse<List<GardenToolRecord>>(tools => tools.Count > 0) ?? [];
        // Seeds the tools only if none are saved. The seeded records are the same objects as the
        // configured ones, so Tune then copies each onto itself.
        if (_records.Count == 0)
            _records.AddRange(tuned);
        foreach (var record in _records)
        {
            // A saved tool that the config doesn't list keeps its saved behaviour.
            if (tuned.Find(tool => tool.Type == record.Type) is { } tool)
                Tune(record, tool);
            // Must follow Tune, since it depends on IsWithProgress and on an amount that the
            // config may have made unlimited.
            record.OpenUnit();
            // a tool that starts out empty takes a whole refill
            if (record.RefillStartDate == default)
                record.RefillStartDate = clock.UtcNow;
        }
        // Needs the start dates set above. Time away counts: an empty tool with a 30-minute refill
        // that began 10 minutes ago has 1200 seconds left.
        RecalculateTimeToRefill();
    }

    public GardenToolRecord? GetToolRecord(GardenToolType toolType)
    {
        foreach (var record in _records)
        {
            if (record.Type == toolType)
                return record;
        }
        return null;
    }

    /// <summary>
    /// Does nothing for a type without a record.
    /// </summary>
    public void AddTool(GardenToolType toolType) => GetToolRecord(toolType)?.Add();

    public bool IsToolAvailableToUse(GardenToolType toolType) => GetToolRecord(toolType) is { IsAvailable: true };

    public bool TryToUseTool(GardenToolType toolType)
    {
        if (GetToolRecord(toolType) is not { IsAvailable: true } record)
            return false;
        // A draining tool loses the time since the last frame, so it is used by calling this every
        // frame: 0.5 seconds at a step of 0.1 lowers Progress by 0.05. Other tools ignore the time
        // and lose one unit per call.
        record.UpdateAfterUse(clock.Delta, clock.UtcNow);
        return true;
    }

    public void RecalculateTimeToRefill()
    {
        foreach (var record in _records)
            record.Refill(clock.UtcNow);
    }

    /// <summary>Copies a tool's configured behaviour to its saved record. The saved amount is kept, unless the config makes the tool unlimited.</summary>
    private static void Tune(GardenToolRecord record, GardenToolRecord tool)
    {
        (record.IsWithProgress, record.IsRestorable) = (tool.IsWithProgress, tool.IsRestorable);
        (record.TimeToRefill, record.UseProgressStep) = (tool.TimeToRefill, tool.UseProgressStep);
        // With 3 saved, a configured -1 makes the amount -1, while a configured 5 leaves it at 3.
        if (tool.IsInfiniteTool)
            record.AmountValue = tool.AmountValue;
    }
}

public static class GardenToolServiceInstaller
{
    public static void Install(Container container)
    {
        container.Single<GardenToolService>();
        container.AddStart<IGardenToolService>(service => service.Bootstrap());
        container.Single<GardenEnergyService>();
    }
}
