using Nubbix.Game.Activities;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Vivarok;

/// <summary>Decides which activity the bubble beside the pet shows. It shows none while the player is busy or already on that need's care screen.</summary>
public sealed class BubbleTriggerHandler(
    TargetGameActivityMonitor monitor, ContextControlSystem contexts, Attention attention, SignalBus signals, Clock clock, IRemoteConfigService remoteConfig, ITutorialService tutorial,
    [Inject(NavigatorId.RootScreens)] StackNavigator screens, [Inject(NavigatorId.Vivarok)] StackNavigator careScreens, NavigatorObserver observer, Lifetime life) : IInitializable
{
    private const float Pause = 3;

    private bool _isEnabled = true;
    private bool _isContextActivated;
    private double _pauseEnd;
    private GameActivityType? _tapped;

    /// <summary>The suggested activity: None if there is nothing to suggest, null while the bubble must stay hidden.</summary>
    public GameActivityType? Request => IsSilent ? null : monitor.TargetActivityType;

    /// <summary>True while another screen covers the home, and with it the bubble.</summary>
    public bool IsCovered => screens.Front is not VivarokScreen;

    /// <summary>The activity that the player sees; None while the bubble is hidden or covered.</summary>
    public GameActivityType Activity => IsCovered ? GameActivityType.None : Request ?? GameActivityType.None;

    /// <summary>The bubble's priority: higher for needs and during the main tutorial than for optional activities.</summary>
    public PromptPriority Priority => ContextOf(monitor.TargetActivityType) is null && tutorial.IsGameFlowTutorialCompleted() ? PromptPriority.Pastime : PromptPriority.Wish;

    private bool IsSilent => !_isEnabled || _isContextActivated || clock.Time < _pauseEnd || monitor.TargetActivityType == _tapped || !attention.IsFreeFor(Priority)
        || careScreens.Current is null
        || ContextOf(monitor.TargetActivityType) is { } context && context == contexts.CurrentContext?.ContextType;

    public void Initialize()
    {
        signals.Subscribe<ContextActivatedSignal>(OnActivated);
        signals.Subscribe<ContextDeactivatedSignal>(OnDeactivated);
        signals.Subscribe<ContextChangeEventInfo>(OnContextChanged);
        signals.Subscribe<TargetGameActivityChanged>(Reconsider);
        // the wardrobe may still have another new item when the player returns from it
        observer.RootNavigatorScreenChanged.AddListener(_ => Reconsider(), life);
    }

    public void SetEnabled(bool status)
    {
        _isEnabled = status;
        Reconsider();
    }

    /// <summary>Reports that the player tapped the suggested activity. The bubble stays hidden until the activity, the context or the screen changes.</summary>
    public void BubbleClicked() => _tapped = Activity;

    private void OnActivated() => _isContextActivated = true;

    private void OnDeactivated()
    {
        // a context change may already have ended the care and brought the bubble back
        if (!_isContextActivated && clock.Time >= _pauseEnd)
            return;
        _isContextActivated = false;
        Reconsider();
        if (remoteConfig.GetValue("useBottomTabbar").BoolValue && tutorial.IsGameFlowTutorialCompleted())
            _pauseEnd = clock.Time + Pause;
    }

    /// <summary>Clears the busy and tapped states, as a context change also ends the care in progress, for example when the player leaves during a wash.</summary>
    private void OnContextChanged()
    {
        _isContextActivated = false;
        Reconsider();
    }

    /// <summary>Lets the bubble return at once, even if it was tapped or is pausing.</summary>
    private void Reconsider() => (_tapped, _pauseEnd) = (null, 0);

    private static ContextType? ContextOf(GameActivityType activity) => activity switch
    {
        GameActivityType.Mood => ContextType.Mood,
        GameActivityType.Satiety => ContextType.Satiety,
        GameActivityType.Hygiene => ContextType.Hygiene,
        GameActivityType.Energy => ContextType.Energy,
        _ => null,
    };
}
