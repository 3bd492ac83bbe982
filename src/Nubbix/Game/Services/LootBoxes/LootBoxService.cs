using Nubbix.Game.Services.LootBoxes.Tasks;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.LootBoxes;

/// <summary>The player's unopened eggs.</summary>
public interface ILootBoxService
{
    IReadOnlyList<LootBoxRecord> LootBoxRecords { get; }
    Event<LootBoxType> OnLootBoxAdded { get; }
    Event<LootBoxType> OnLootBoxRemoved { get; }

    void Bootstrap();
    void AddLootBox(LootBoxType type, int count);
    void RemoveLootBox(LootBoxType type);

    /// <summary>Removes an egg and queues its rewards in one step, so a save has either the egg or the rewards.</summary>
    Task OpenLootBox(LootBoxType type);

    int GetLootBoxesCount();

    /// <summary>Returns the player's eggs of this type. If there are none, the record has a count of 0 and isn't in LootBoxRecords.</summary>
    LootBoxRecord GetLootBoxRecordByType(LootBoxType type);

    LootBoxConfig? GetLootBoxConfigByType(LootBoxType type);

    /// <summary>Returns the egg type that contains items for this wardrobe slot.</summary>
    LootBoxType GetLootBoxTypeByCustomizationType(CustomizationType customizationType);
}

/// <summary>Fired when eggs are added.</summary>
public readonly record struct LootBoxAddSignal(LootBoxType LootBoxType);

/// <summary>Fired when an egg is opened.</summary>
public readonly record struct LootBoxReduceSignal(LootBoxType LootBoxType);

public sealed class LootBoxService(
    IRemoteConfigService remoteConfig, ISavingService saving, IAnalyticsService analytics, ILootBoxesTasksManager tasksManager, LootBoxConfigSet configSet,
    Container container, SignalBus signals, Log log) : ILootBoxService
{
    /// <summary>Cap per egg type, since the egg room lists every egg. Only a corrupt save or config reaches it.</summary>
    public const int MostOfAKind = 9999;

    private readonly InvokableEvent<LootBoxType> _onLootBoxAdded = new();
    private readonly InvokableEvent<LootBoxType> _onLootBoxRemoved = new();
    private List<LootBoxRecord> _records = [];

    public IReadOnlyList<LootBoxRecord> LootBoxRecords => _records;
    public Event<LootBoxType> OnLootBoxAdded => _onLootBoxAdded;
    public Event<LootBoxType> OnLootBoxRemoved => _onLootBoxRemoved;

    public void Bootstrap()
    {
        var package = saving.GetPackage<List<LootBoxRecord>?>("LootBox_Service/LootBoxRecord", null);
        _records = package.Item ??= remoteConfig.GetValue("initialLootBox").WithoutDefault.ParseList<LootBoxRecord>();
        // a save from a newer version may contain unknown types
        _records.RemoveAll(record => record.Count < 1 || GetLootBoxConfigByType(record.Type) is null);
        foreach (var record in _records)
            record.Count = Math.Min(record.Count, MostOfAKind);
        tasksManager.Bootstrap();
    }

    public void AddLootBox(LootBoxType type, int count)
    {
        if (Find(type) is { } record)
            record.Count = (int)Math.Min((long)record.Count + count, MostOfAKind);
        else
            _records.Add(new LootBoxRecord(type, Math.Min(count, MostOfAKind)));
        _onLootBoxAdded.Invoke(type);
        Track("added", new() { ["type"] = $"{type}", ["count"] = count });
        signals.Fire(new LootBoxAddSignal(type));
    }

    public void RemoveLootBox(LootBoxType type)
    {
        if (Find(type) is { } record && --record.Count < 1)
            _records.Remove(record);
        _onLootBoxRemoved.Invoke(type);
        Track("removed", new() { ["type"] = $"{type}" });
        signals.Fire(new LootBoxReduceSignal(type));
    }

    public async Task OpenLootBox(LootBoxType type)
    {
        if (Find(type) is null || GetLootBoxConfigByType(type) is not { } config)
            return;
        // remove the egg first, because queueing the rewards saves at once
        RemoveLootBox(type);
        try
        {
            await config.LootBoxStrategy.OpenLootBox(container);
        }
        catch
        {
            AddLootBox(type, 1);
            throw;
        }
    }

    public int GetLootBoxesCount() => _records.Sum(record => record.Count);
    public LootBoxRecord GetLootBoxRecordByType(LootBoxType type) => Find(type) ?? new LootBoxRecord(type, 0);

    public LootBoxConfig? GetLootBoxConfigByType(LootBoxType type) => configSet.LootBoxConfigs.FirstOrDefault(config => config.Type == type);

    public LootBoxType GetLootBoxTypeByCustomizationType(CustomizationType customizationType)
    {
        var config = configSet.LootBoxConfigs.FirstOrDefault(config => config.LootBoxStrategy.CustomizationTypes.Contains(customizationType));
        if (config is null)
            log.Error("Config not found!");
        return config?.Type ?? LootBoxType.AllReward;
    }

    private LootBoxRecord? Find(LootBoxType type) => _records.Find(record => record.Type == type);

    private void Track(string action, Dictionary<string, object> parameters)
    {
        analytics.TrackEvent("lootboxes", action, parameters);
        analytics.SetUserProperty("lootboxes_stash", GetLootBoxesCount());
    }
}

public static class LootBoxInstaller
{
    public static void Install(Container container)
    {
        container.Value(LootBoxConfigSet.All);
        container.Single<LootBoxesTasksManager>();
        container.Single<LootBoxService>();
        container.AddTexts(
            ("egg/allreward", "Surprise egg"), ("egg/hatandbrows", "Head egg"), ("egg/chinandteeth", "Smile egg"),
            ("egg/color", "Colour egg"), ("egg/noseandeye", "Peekaboo egg"), ("egg/tutorialegg", "First egg"));
    }
}
