using Nubbix.Game.Services.Properties.Modifiers;
using Nubbix.Services.AppSession;
using Nubbix.Services.AppState;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.Properties;

/// <summary>Loads and saves the pet's properties and their modifiers, and updates the properties for the time that the player was away.</summary>
public sealed class PropertiesDataProvider(
    ISavingService saving, IRemoteConfigService remoteConfig, IAppSessionService session, SignalBus signals, Clock clock, Log log)
{
    private static readonly (PropertyType Type, string Tag, string DurationKey)[] BaseDrains =
    [
        (PropertyType.Mood, ModifiersTags.MoodBase, "moodFullDrainDuration"),
        (PropertyType.Satiety, ModifiersTags.SatietyBase, "satietyFullDrainDuration"),
        (PropertyType.Cleaning, ModifiersTags.CleaningBase, "cleaningFullDrainDuration"),
        (PropertyType.Washing, ModifiersTags.WashingBase, "washingFullDrainDuration"),
        (PropertyType.Energy, ModifiersTags.EnergyBase, "energyFullDrainDuration"),
    ];

    private ISaveContainer<List<PropertyRecord>?> _storedProperties = null!;
    private ISaveContainer<List<ModifierRecord>?> _storedModifiers = null!;
    private DateTimeOffset? _focusLostTime;

    public PropertiesSet Properties { get; private set; } = new();
    public List<IPropertyModifier> PropertyModifiers { get; } = [];

    /// <summary>When the previous session ended.</summary>
    public DateTimeOffset CloseDate => session.GetLastSessionQuitTime();

    public void Initialize()
    {
        _storedModifiers = saving.GetPackage<List<ModifierRecord>?>("Modifiers", null);
        _storedProperties = saving.GetPackage<List<PropertyRecord>?>("Properties", null);

        Properties = Load(_storedProperties.Item ?? []);
        PropertyModifiers.AddRange((_storedModifiers.Item ?? []).Select(record => record.Restore()).OfType<IPropertyModifier>());
        Bind(PropertyModifiers);
        if (_storedProperties.Item is not null && _storedModifiers.Item is not null)
            CatchUp();
        ReSetupBasePropertiesModifiers();
        // subscribe last: a save during loading would overwrite the stored data with partial state
        saving.OnBeforeSave.AddListener(Store);
    }

    /// <summary>Missing or invalid properties get their new-game values.</summary>
    private PropertiesSet Load(List<PropertyRecord> stored)
    {
        var set = new PropertiesSet();
        AbstractProperty[] first = [new MoodProperty(0), new SatietyProperty(0.9f), new CleaningProperty(1), new EnergyProperty(0.5f), new WashingProperty(1)];
        foreach (var property in stored.Select(record => record.Restore()).OfType<AbstractProperty>().Concat(first))
        {
            if (set.Get(property.Type) is null)
                set.Add(property);
        }
        return set.Add(new HygieneProperty(log, set.Get<WashingProperty>()!));
    }

    /// <summary>Stores the levels together with the current time, from which the next session computes the time offline.</summary>
    private void Store()
    {
        _storedProperties.Item = Properties.GetSerializable().ConvertAll(PropertyRecord.Of);
        _storedModifiers.Item = [.. PropertyModifiers.OfType<IModifierByTime>().Select(modifier =>
            new ModifierRecord(Properties.Get(modifier.PropertyType)!.Type, modifier.DiffBySecond, [.. modifier.Tags]))];
        session.RememberQuitTime();
    }

    private void CatchUp()
    {
        var away = Since(CloseDate);
        foreach (var modifier in PropertyModifiers.OfType<IModifierByTime>())
            modifier.ModifyByTimeInterval(away, clock.SinceStart);

        if (!remoteConfig.GetValue("isAutoSleepOnExit").BoolValue)
            return;
        CalculateSleepingEnergy();
        signals.Subscribe<AppStateChangeSignal>(OnAppStateChange);
    }

    private void ReSetupBasePropertiesModifiers()
    {
        foreach (var (type, tag, _) in BaseDrains)
        {
            if (PropertyModifiers.FindIndex(modifier => modifier.Tags.Contains(tag)) is >= 0 and var old)
                PropertyModifiers.RemoveAt(old);
            PropertyModifiers.Add(ContinuousModifiers.Create(type, -DrainBySecond(type), tag)!);
        }
        Bind(PropertyModifiers);
    }

    /// <summary>Treats a pet that was left awake as having slept while the game was closed or had no focus, and applies that sleep to its needs.</summary>
    private void CalculateSleepingEnergy()
    {
        if (PropertyModifiers.Exists(modifier => modifier.Tags.Contains(ModifiersTags.Sleeping)))
            return;

        var span = Since(_focusLostTime ?? CloseDate);
        foreach (var (type, impact) in remoteConfig.GetValue("sleepBySecondImpact").ParseEach<PropertyModificationData>())
        {
            if (ContinuousModifiers.Create(type, impact / 100 - DrainBySecond(type)) is not { } modifier)
                continue;
            modifier.SetProperty(Properties.Get(type));
            ((IModifierByTime)modifier).ModifyByTimeInterval(span, clock.SinceStart);
        }
    }

    private void OnAppStateChange(AppStateChangeSignal signal)
    {
        if (signal.HasFocus)
            CalculateSleepingEnergy();
        else
            _focusLostTime = clock.UtcNow;
    }

    /// <summary>Time elapsed, never negative: setting the clock back must not refill the needs.</summary>
    private TimeSpan Since(DateTimeOffset time) => clock.UtcNow > time ? clock.UtcNow - time : TimeSpan.Zero;

    /// <summary>Fraction of the range drained per second; 0 if the configured duration is missing or not positive.</summary>
    private float DrainBySecond(PropertyType type)
    {
        var minutes = Array.Find(BaseDrains, drain => drain.Type == type).DurationKey is { } key ? (float)remoteConfig.GetValue(key).DoubleValue : 0;
        return minutes > 0 ? 1 / (minutes * 60) : 0;
    }

    private void Bind(IEnumerable<IPropertyModifier> modifiers)
    {
        foreach (var modifier in modifiers)
            modifier.SetFromPropertySet(Properties);
    }
}
