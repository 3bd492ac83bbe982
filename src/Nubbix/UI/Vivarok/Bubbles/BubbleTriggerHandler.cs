using Nubbix.Game.Activities;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Vivarok;

/// <summary>Decides what the bubble beside the pet speaks of. It is silent while the player is busy, and in the care for the need that it would show.</summary>
public sealed class BubbleTriggerHandler(
    TargetGameActivityMonitor monitor, ContextControlSystem contexts, Attention attention, SignalBus signals, Clock clock, IRemoteConfigService remoteConfig, ITutorialService tutorial,
    [Inject(NavigatorId.RootScreens)] StackNavigator screens, [Inject(NavigatorId.Vivarok)] StackNavigator careScreens) : IInitializable
{
    private const float Pause = 3;

    private bool _isEnabled = true;
    private bool _isContextActivated;
    private double _pauseEnd;
    private GameActivityType _tapped;

    /// <summary>None while the bubble is silent.</summary>
    public GameActivityType Activity => IsSilent ? GameActivityType.None : monitor.TargetActivityType;

    /// <summary>What the pet lacks is more urgent than what it would like to do. So is any step of the first lessons.</summary>
    public Voice Voice => ContextOf(monitor.TargetActivityType) is null && tutorial.IsGameFlowTutorialCompleted() ? Voice.Pastime : Voice.Wish;

    private bool IsSilent => !_isEnabled || _isContextActivated || clock.Time < _pauseEnd || monitor.TargetActivityType == _tapped || !attention.IsFreeFor(Voice)
        || screens.Front is not VivarokScreen || careScreens.Current is null or SquishingScreen
        || ContextOf(monitor.TargetActivityType) is { } context && context == contexts.CurrentContext?.ContextType;

    public void Initialize()
    {
        signals.Subscribe<ContextActivatedSignal>(OnActivated);
        signals.Subscribe<ContextDeactivatedSignal>(OnDeactivated);
        signals.Subscribe<ContextChangeEventInfo>(OnContextChanged);
        signals.Subscribe<TargetGameActivityChanged>(() => _tapped = GameActivityType.None);
    }

    public void SetEnabled(bool status) => (_isEnabled, _tapped) = (status, GameActivityType.None);

    /// <summary>The player goes where the bubble points. It stays hidden until the wish or the context changes.</summary>
    public void BubbleClicked()
    {
        _tapped = Activity;
        monitor.Follow(_tapped);
    }

    private void OnActivated() => _isContextActivated = true;

    private void OnDeactivated()
    {
        (_isContextActivated, _tapped) = (false, GameActivityType.None);
        if (remoteConfig.GetValue("useBottomTabbar").BoolValue && tutorial.IsGameFlowTutorialCompleted())
            _pauseEnd = clock.Time + Pause;
    }

    /// <summary>Leaving in the middle of a wash ends the activity, too.</summary>
    private void OnContextChanged() => (_isContextActivated, _tapped) = (false, GameActivityType.None);

    private static ContextType? ContextOf(GameActivityType activity) => activity switch
    {
        GameActivityType.Mood => ContextType.Mood,
        GameActivityType.Satiety => ContextType.Satiety,
        GameActivityType.Hygiene => ContextType.Hygiene,
        GameActivityType.Energy => ContextType.Energy,
        _ => null,
    };
}
