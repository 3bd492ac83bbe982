using Corvadel.Navigation.Utils.Events;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Activities;

public sealed class TutorialCompletionMonitor(SignalBus signals) : GameActivityStatusMonitor
{
    public override void StartMonitoring(Lifetime life) => signals.Subscribe<TutorialStepCompleted>(Report, life);
}

/// <summary>Reports a change of the active screen one frame later, so that the new screen has started by then.</summary>
public sealed class ScreensNavigationMonitor([Inject(NavigatorId.RootScreens)] StackNavigator screens, Waits waits) : GameActivityStatusMonitor
{
    public override void StartMonitoring(Lifetime life)
    {
        var monitoring = waits.For(life);
        screens.EventsProvider.AddOnActiveScreenChangeListener(HandleChange);
        life.Token.Register(() => screens.EventsProvider.RemoveOnActiveScreenChangeListener(HandleChange));

        void HandleChange(NavigationEvent<StackScreen> change) => monitoring.Forget(async () =>
        {
            await monitoring.NextFrame();
            Report();
        });
    }
}

/// <summary>Reports when a need becomes, or stops being, nearly empty or nearly full.</summary>
public sealed class PropertiesLevelMonitor(IRemoteConfigService remoteConfig, IPropertiesService properties) : GameActivityStatusMonitor
{
    private readonly float _bandWidth = (float)remoteConfig.GetValue("propertyActivationThreshold").DoubleValue;

    public override void StartMonitoring(Lifetime life)
    {
        foreach (var property in properties.PropertiesSet)
        {
            var notified = (IsLow: false, IsHigh: false);
            property.Level.AddOnChangeListener((level, _) =>
            {
                var bands = (level <= _bandWidth, level >= 1 - _bandWidth);
                if (bands != notified)
                    Report();
                notified = bands;
            }, life);
        }
    }
}

/// <summary>Reports a change when the player's egg count rises from zero or falls to zero.</summary>
public sealed class LootBoxesBalanceMonitor(ILootBoxService lootBoxes) : GameActivityStatusMonitor
{
    private bool _hasLootBoxes = lootBoxes.GetLootBoxesCount() > 0;

    public override void StartMonitoring(Lifetime life)
    {
        lootBoxes.OnLootBoxAdded.AddListener(HandleChange, life);
        lootBoxes.OnLootBoxRemoved.AddListener(HandleChange, life);
    }

    private void HandleChange(LootBoxType type)
    {
        if (lootBoxes.GetLootBoxesCount() > 0 == _hasLootBoxes)
            return;
        _hasLootBoxes = !_hasLootBoxes;
        Report();
    }
}

public sealed class CustomizationUnlockingMonitor(SignalBus signals) : GameActivityStatusMonitor
{
    public override void StartMonitoring(Lifetime life) => signals.Subscribe<NewCustomizationUnlockedEvent>(Report, life);
}

public sealed class GameTasksMonitor(SignalBus signals) : GameActivityStatusMonitor
{
    public override void StartMonitoring(Lifetime life)
    {
        signals.Subscribe<GameTaskCompletedSignal>(Report, life);
        signals.Subscribe<GameTaskRewardClaimedSignal>(Report, life);
        signals.Subscribe<DailyGameTaskCompletedSignal>(Report, life);
        signals.Subscribe<DailyGameTaskRewardClaimedSignal>(Report, life);
    }
}

/// <summary>Reports a possible change twice a second, because no event is raised when a plant ripens or a need gets low enough for the pet's thought bubble.</summary>
public sealed class PollingMonitor(Waits waits) : GameActivityStatusMonitor
{
    private const float Interval = 0.5f;

    public override void StartMonitoring(Lifetime life) => waits.Forget(Poll(waits.For(life)));

    private async Task Poll(Waits monitoring)
    {
        while (true)
        {
            await monitoring.Delay(Interval);
            Report();
        }
    }
}
