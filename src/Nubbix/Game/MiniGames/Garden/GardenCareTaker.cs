using System.Text.Json;
using System.Text.Json.Serialization;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Services.Saving;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>Keeps what grows in the pots, so that it goes on growing while nobody is there, and says when the next plant will be ripe.</summary>
public sealed class GardenCareTaker(
    IReadOnlyList<GardenPlantBehaviour> plants, ISavingService saving, IGardenToolService tools, Clock clock, Log log) : IInitializable, IDisposable
{
    public const string Package = "GARDEN";
    public const string HarvestTime = "HARVEST_TIME";

    /// <summary>Nobody is told of what is further away.</summary>
    private static readonly TimeSpan Soon = TimeSpan.FromDays(5);

    private ISaveContainer<Dictionary<string, string>> _package = null!;

    public void Initialize()
    {
        _package = saving.GetPackage(Package, new Dictionary<string, string>());
        for (var i = 0; i < plants.Count; i++)
            plants[i].Restore(Load(i));
        saving.OnBeforeSave.AddListener(Save);
    }

    public void Dispose()
    {
        saving.OnBeforeSave.RemoveListener(Save);
        Save();
    }

    /// <summary>For trying things out: lets so much time pass in the garden.</summary>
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
        var next = plants.Where(plant => plant.Growth.IsGrowing && plant.Growth.End > now && plant.Growth.End < now + Soon).Select(plant => (DateTimeOffset?)plant.Growth.End).Min();
        _package.Item[HarvestTime] = JsonSerializer.Serialize(new GardenNotificationData((next ?? now + Soon).ToLocalTime(), next is not null));
    }

    private PlantGrowth Load(int pot)
    {
        var text = _package.Item.GetValueOrDefault($"{pot}");
        if (DefaultPlantMemento.Read(text) is { } growth)
            return growth;
        log.Error($"Nobody knows any more what grew in pot {pot}: {text}");
        return PlantGrowth.Empty;
    }
}

/// <summary>When the player might be told of a harvest, if there is one to come.</summary>
public sealed record GardenNotificationData(
    [property: JsonPropertyName("targetTime")] DateTimeOffset TargetTime,
    [property: JsonPropertyName("isWillNotificate")] bool IsWillNotificate);
