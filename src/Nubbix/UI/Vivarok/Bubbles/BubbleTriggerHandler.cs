using Nubbix.Game.Activities;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;

namespace Nubbix.UI.Vivarok;

/// <summary>Decides what the bubble beside the pet speaks of. It is silent while the player is busy, and where he is already looking after it.</summary>
public sealed class BubbleTriggerHandler(
    TargetGameActivityMonitor monitor, ContextControlSystem contexts, Attention attention, SignalBus signals, Clock clock,
    [Inject(NavigatorId.RootScreens)] StackNavigator screens, [Inject(NavigatorId.Vivarok)] StackNavigator careScreens) : IInitializable
{
    private const float Pause = 3;

    private bool _isEnabled = true;
    private bool _isContextActivated;
    private double _pauseEnd;

    /// <summary>None while the bubble is silent.</summary>
    public GameActivityType Activity => IsSilent ? GameActivityType.None : monitor.TargetActivityType;

    /// <summary>What the pet lacks is more urgent than what it would like to do.</summary>
    public Voice Voice => ContextOf(monitor.TargetActivityType) is null ? Voice.Pastime : Voice.Wish;

    private bool IsSilent => !_isEnabled || _isContextActivated || clock.Time < _pauseEnd || !attention.IsFreeFor(Voice)
        || screens.Front is not VivarokScreen || careScreens.Current is null or SquishingScreen
        || ContextOf(monitor.TargetActivityType) is { } context && context == contexts.CurrentContext?.ContextType;

    public void Initialize()
    {
        signals.Subscribe<ContextActivatedSignal>(OnActivated);
        signals.Subscribe<ContextDeactivatedSignal>(OnDeactivated);
        signals.Subscribe<ContextChangeEventInfo>(OnContextChanged);
        Rest();
    }

    public void SetEnabled(bool status) => _isEnabled = status;

    /// <summary>The player goes where the bubble points.</summary>
    public void BubbleClicked()
    {
        monitor.Follow(Activity);
        Rest();
    }

    /// <summary>Who has just done something isn't called to the next thing at once.</summary>
    private void Rest() => _pauseEnd = clock.Time + Pause;

    private void OnActivated() => _isContextActivated = true;

    private void OnDeactivated()
    {
        _isContextActivated = false;
        Rest();
    }

    /// <summary>Who leaves in the middle of a wash is busy no longer.</summary>
    private void OnContextChanged() => _isContextActivated = false;

    private static ContextType? ContextOf(GameActivityType activity) => activity switch
    {
        GameActivityType.Mood => ContextType.Mood,
        GameActivityType.Satiety => ContextType.Satiety,
        GameActivityType.Hygiene => ContextType.Hygiene,
        GameActivityType.Energy => ContextType.Energy,
        _ => null,
    };
}
