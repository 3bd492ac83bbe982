using Nubbix.Game.Contexts.ActivationListeners;
using Nubbix.Game.Mechanics.Melting;
using Nubbix.Game.Mechanics.Washing;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Speech;
using Nubbix.Services.Permissions;

namespace Nubbix.Game.Services.GameTasks.Tasks;

[Saved("EatFoodMultipleTimesTask")]
public sealed class EatFoodMultipleTimesTask : InGameEventTask<FoodEatenEvent>, IFoodTask
{
    private static readonly IntRange Counts = new(1, 3);

    public FoodType FoodType { get; set; }

    public override bool TryInitializeProperties(Random random)
    {
        var foods = Enum.GetValues<FoodType>();
        (FoodType, TargetCount) = (foods[random.Next(foods.Length)], Counts.Draw(random));
        return true;
    }

    protected override bool Matches(FoodEatenEvent eaten) => eaten.Type == FoodType;
}

[Saved("MeltMultipleSubstancesTask")]
public sealed class MeltMultipleSubstancesTask : InGameEventTask<SubstanceMeltedEvent>;

[Saved("TalkToBuddyMultipleTimesTask")]
public sealed class TalkToBuddyMultipleTimesTask : InGameEventTask<RecNSpeechCompletedEvent>
{
    private IPermissionService _permissions = null!;
    private ITutorialService _tutorial = null!;

    public override void ResolveDeps(Container container)
    {
        base.ResolveDeps(container);
        (_permissions, _tutorial) = (container.Resolve<IPermissionService>(), container.Resolve<ITutorialService>());
    }

    /// <summary>Requires the microphone permission and one successful recording, since the microphone may not work.</summary>
    public override bool TryInitializeProperties(Random random) =>
        _permissions.GetPermissionStatus(PermissionType.Microphone) && _tutorial.IsStepCompleted(TutorialStep.RecordAndSpeech);
}

[Saved("UseSoapMultipleTimesTask")]
public sealed class UseSoapMultipleTimesTask : InGameEventTask<SoapUsedEvent>, ISoapTask
{
    private IWashingService _washing = null!;

    public SoapType SoapType { get; set; }
    internal IReadOnlyList<SoapType> AccessibleSoapTypes { get; init; } = [];

    public override void ResolveDeps(Container container)
    {
        base.ResolveDeps(container);
        _washing = container.Resolve<IWashingService>();
    }

    /// <summary>Picks a soap with enough uses left to finish the task.</summary>
    public override bool TryInitializeProperties(Random random)
    {
        var soaps = AccessibleSoapTypes.Where(type => UsesLeft(_washing.GetSoapRecordByType(type)) >= TargetCount).ToArray();
        if (soaps.Length == 0)
            return false;
        SoapType = soaps[random.Next(soaps.Length)];
        return true;
    }

    protected override bool Matches(SoapUsedEvent used) => used.Type == SoapType;

    private int UsesLeft(SoapRecord soap) => soap.Count < 1 ? 0 : (soap.Count - 1) * _washing.FreshResource + soap.Resource;
}

/// <summary>Completes when a need reaches the target percentage. Until then, progress follows the need up and down.</summary>
[Saved("FillPropertyToLevelTask")]
public sealed class FillPropertyToLevelTask : GameTask, IPropertyTask
{
    private static readonly PropertyType[] Candidates = [PropertyType.Mood, PropertyType.Satiety, PropertyType.Hygiene];

    private PropertiesSet _properties = null!;

    /// <summary>Throws for an unknown need, so that a saved task list that contains one is treated as unreadable.</summary>
    public PropertyType Property { get; set => field = Enum.IsDefined(value) ? value : throw new InvalidDataException($"There is no need {value}"); }
    internal IntRange Levels { get; init; }

    public override void ResolveDeps(Container container) => _properties = container.Resolve<IPropertiesService>().PropertiesSet;

    /// <summary>Picks a need that is at or below Levels.Min percent, and a target well above that need's level.</summary>
    public override bool TryInitializeProperties(Random random)
    {
        var low = Candidates.Where(type => PercentOf(type) <= Levels.Min).ToArray();
        if (low.Length == 0)
            return false;
        Property = low[random.Next(low.Length)];
        var least = Math.Clamp((int)(LevelOf(Property) * 100) + Levels.Max - Levels.Min - 1, Levels.Min, Levels.Max);
        TargetCount = ValuesUtils.RoundIntToDiscrete(new IntRange(least, Levels.Max).Draw(random), 5);
        return true;
    }

    public override void Start()
    {
        Follow();
        _properties.Get(Property)!.Level.AddOnChangeListener((_, _) => Follow(), Life);
    }

    /// <summary>Ignores changes of less than a percent: needs drain a little in every frame.</summary>
    private void Follow()
    {
        if (PercentOf(Property) is var percent && percent != Count)
            SetCount(percent);
    }

    private float LevelOf(PropertyType type) => _properties.Get(type)!.Progress;
    private int PercentOf(PropertyType type) => (int)MathF.Ceiling(LevelOf(type) * 100);
}
