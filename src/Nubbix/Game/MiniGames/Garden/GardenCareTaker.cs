using System.Text.Json;
using System.Text.Json.Serialization;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Services.Saving;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>Saves and restores the pots, so that plants keep growing while the garden is closed. Also saves the next harvest time for notifications.</summary>
public sealed class GardenCareTaker(
    IReadOnlyList<GardenPlantBehaviour> plants, GardenGamePlayManager garden, ISavingService saving, IGardenToolService tools, Clock clock, Log log) : IInitializable, IDisposable
{
    public const string Package = "GARDEN";
    public const string HarvestTime = "HARVEST_TIME";

    /// <summary>Harvests further in the future than this get no notification.</summary>
    private static readonly TimeSpan NotificationHorizon = TimeSpan.FromDays(5);

    private ISaveContainer<Dictionary<string, string>> _package = null!;

    /// <summary>The last logged harvest time, or null for no harvest. It starts as neither, so that the first save is always logged.</summary>
    private DateTimeOffset? _loggedHarvest = DateTimeOffset.MinValue;

    public void Initialize()
    {
        _package = saving.GetPackage(Package, new Dictionary<string, string>());
        for (var i = 0; i < plants.Count; i++)
            plants[i].Restore(Load(i));
        saving.OnBeforeSave.AddListener(Save);
        garden.Interacted += (_, tool) =>
        {
            // watering raises this event in every frame
            if (tool != GardenToolType.WateringCan)
                Save();
        };
    }

    public void Dispose()
    {
        saving.OnBeforeSave.RemoveListener(Save);
        Save();
    }

    /// <summary>Debug helper: advances the plants and tool refills by this time.</summary>
    public void Skip(TimeSpan time)
    {
        foreach (var plant in plants)
            plant.Restore(plant.Growth.Age(time));
        foreach (var type in Enum.GetValues<GardenToolType>())
        {
            if (tools.GetToolRecord(type) is { IsRefilling: true } tool)
                tool.RefillStartDate -= time;
        }
    }

    private void Save()
    {
        for (var i = 0; i < plants.Count; i++)
            _package.Item[$"{i}"] = JsonSerializer.Serialize(new DefaultPlantMemento(plants[i].Growth));

        var now = clock.UtcNow;
        var next = plants.Where(plant => plant.Growth.IsGrowing && plant.Growth.End > now && plant.Growth.End < now + NotificationHorizon).Select(plant => (DateTimeOffset?)plant.Growth.End).Min();
        var notification = new GardenNotificationData((next ?? now + NotificationHorizon).ToLocalTime(), next is not null);
        _package.Item[HarvestTime] = JsonSerializer.Serialize(notification);
        if (next == _loggedHarvest)
            return;
        _loggedHarvest = next;
        log.Message($"Harvest notification: {notification.IsWillNotificate}");
        log.Message($"Next harvest: {notification.TargetTime:O}");
    }

    private PlantGrowth Load(int pot)
    {
        var text = _package.Item.GetValueOrDefault($"{pot}");
        if (DefaultPlantMemento.Read(text, clock.UtcNow) is { } growth)
            return growth;
        log.Error($"The saved plant in pot {pot} can't be read: {text}");
        return PlantGrowth.Empty;
    }
}

/// <summary>The time of the next harvest notification, and whether there is one.</summary>
public sealed record GardenNotificationData(
    [property: JsonPropertyName("targetTime")] DateTimeOffset TargetTime,
    [property: JsonPropertyName("isWillNotificate")] bool IsWillNotificate);
