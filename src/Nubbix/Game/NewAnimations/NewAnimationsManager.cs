using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.NewAnimations;

/// <summary>Chooses the idle pet's resting pose from its property levels.</summary>
public sealed class NewAnimationsManager(VivarokInstance instance, IPropertiesService properties, StaticStateConfig[] statesConfigs, Lifetime life)
    : IInitializable, ILateTickable
{
    private const float FadeShare = 0.25f;

    private static readonly string[] ClipNames = [.. Enum.GetNames<State>().Select(name => $"STATIC_{name}")];

    // indexed by the Property enum
    private readonly AbstractProperty[] _properties =
    [
        properties.PropertiesSet.Get<MoodProperty>()!, properties.PropertiesSet.Get<SatietyProperty>()!,
        properties.PropertiesSet.Get<HygieneProperty>()!, properties.PropertiesSet.Get<EnergyProperty>()!,
    ];
    private State _currentState = State.HappyMax;
    private bool _isIdleState;
    private bool _isPropertiesChanged;
    private bool _forceTransition;

    public void Initialize()
    {
        foreach (var property in properties.PropertiesSet)
            property.Level.AddOnChangeListener((_, _) => _isPropertiesChanged = true, life);
        _isIdleState = instance.StateMachine?.CurrentState is IdleState;
        _forceTransition = !_isIdleState;
        instance.StateMachine?.OnStateChange.AddListener(OnStateChanged, life);
        // choose an initial pose even if no level ever changes
        _isPropertiesChanged = true;
    }

    public void LateTick()
    {
        if (!_isPropertiesChanged || !_isIdleState)
            return;

        _isPropertiesChanged = false;
        var state = ChooseState();
        if (state == _currentState && !_forceTransition)
            return;
        _forceTransition = false;
        _currentState = state;
        instance.View!.Animator.CrossFade(ClipNames[(int)state], FadeShare);
    }

    private State ChooseState()
    {
        foreach (var config in statesConfigs)
        {
            foreach (var set in config.ConditionsSets)
            {
                if (Holds(set))
                    return config.TargetState;
            }
        }
        return State.Neutral;
    }

    private bool Holds(ConditionsSet set)
    {
        foreach (var condition in set.Conditions)
        {
            if (!condition.IsMatch(_properties[(int)condition.Property].Level.Value))
                return false;
        }
        return true;
    }

    private void OnStateChanged(VivarekStateChangeData change)
    {
        _isIdleState = change.CurrentState is IdleState;
        _forceTransition |= !_isIdleState;
    }
}

public static class NewAnimationsInstaller
{
    public static void Install(Container container, StaticStateConfig[] statesConfigs)
    {
        container.Single<NewAnimationsManager>([statesConfigs]);
    }
}
