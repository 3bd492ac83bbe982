namespace Nubbix.Game.NewAnimations;

/// <summary>The resting poses. Each has an animator clip named "STATIC_" plus the member's name.</summary>
public enum State { HappyMax, Happy, Neutral, Sad, HungryMax, Hungry, DirtyMax, Dirty, TiredMax, Tired }

public enum Property { Mood, Satiety, Hygiene, Energy }

public enum ConditionType { Greater, GreaterOrEqual, Less, LessOrEqual, Equal }

public readonly record struct Condition(Property Property, ConditionType Type, float Value)
{
    public bool IsMatch(float targetValue) => Type switch
    {
        ConditionType.Greater => targetValue > Value,
        ConditionType.GreaterOrEqual => targetValue >= Value,
        ConditionType.Less => targetValue < Value,
        ConditionType.LessOrEqual => targetValue <= Value,
        ConditionType.Equal => targetValue == Value,
        _ => false,
    };
}

/// <summary>Conditions that must all hold. An empty set always holds.</summary>
public sealed record ConditionsSet(params Condition[] Conditions);

/// <summary>A resting pose and its condition sets; any one set selects it.</summary>
public sealed record StaticStateConfig(State TargetState, params ConditionsSet[] ConditionsSets)
{
    /// <summary>The poses at home, in priority order: urgent needs first, then the mood.</summary>
    public static readonly StaticStateConfig[] Home =
    [
        Below(State.TiredMax, Property.Energy, 0.1f),
        Below(State.HungryMax, Property.Satiety, 0.1f),
        Below(State.DirtyMax, Property.Hygiene, 0.1f),
        Below(State.Hungry, Property.Satiety, 0.3f),
        Below(State.Tired, Property.Energy, 0.25f),
        Below(State.Dirty, Property.Hygiene, 0.3f),
        Below(State.Sad, Property.Mood, 0.07f),
        new(State.HappyMax, new ConditionsSet(new Condition(Property.Mood, ConditionType.GreaterOrEqual, 0.85f))),
        new(State.Happy, new ConditionsSet(new Condition(Property.Mood, ConditionType.GreaterOrEqual, 0.55f))),
    ];

    private static StaticStateConfig Below(State state, Property property, float level) =>
        new(state, new ConditionsSet(new Condition(property, ConditionType.Less, level)));
}
