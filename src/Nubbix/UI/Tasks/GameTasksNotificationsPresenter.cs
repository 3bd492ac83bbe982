using Nubbix.Game.Contexts;
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.Tasks;

/// <summary>Tells the player at home that he has done a task. What he has done in a mini game he hears when he comes back.</summary>
public sealed class GameTasksNotificationsPresenter(
    SignalBus signals, IGameTasksService tasks, IGameStatsService stats, ITutorialService tutorial, Scenes scenes, Waits waits, [Inject(NavigatorId.RootScreens)] StackNavigator screens,
    [Inject(NavigatorId.RootLoader)] QueueNavigator loaders, [Inject(NavigatorId.RootGameNotifications)] QueueNavigator notifications) : IInitializable
{
    /// <summary>Over the tub the message would lie between the player's hand and the cloud.</summary>
    private bool IsTimeToTell => stats.CurrentContextPropertyType is not (ContextType.Washing or ContextType.Cleaning) && scenes.Find(HomeScene.Name) is not null && loaders.Current is null && screens.Current is not (null or PresenterScreen or LevelUpScreen);

    public void Initialize() => signals.Subscribe<GameTaskCompletedSignal>(completed => waits.Forget(Tell(completed.Task)));

    private async Task Tell(GameTask task)
    {
        await waits.Until(() => IsTimeToTell);
        // he may have seen it himself by now, and a newcomer has other things to learn
        if (tutorial.IsGameFlowTutorialCompleted() && screens.Front is not TasksScreen && tasks.Tasks.Contains(task) && !tasks.IsTaskRewardClaimed(task))
            notifications.Enqueue<GameNotificationScreen>(scope => scope.Value(task));
    }
}
