using Nubbix.Game.Services.GameTasks;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.Tasks;

/// <summary>Shows a toast for a completed task, unless the tasks screen is open or the reward is already claimed.</summary>
public sealed class GameTasksNotificationsPresenter(SignalBus signals, IGameTasksService tasks, Toasts toasts, [Inject(NavigatorId.RootScreens)] StackNavigator screens) : IInitializable
{
    public void Initialize() => signals.Subscribe<GameTaskCompletedSignal>(completed => toasts.Show<GameNotificationScreen>(
        scope => scope.Value(completed.Task), () => screens.Front is not TasksScreen && tasks.Tasks.Contains(completed.Task) && !tasks.IsTaskRewardClaimed(completed.Task)));
}
