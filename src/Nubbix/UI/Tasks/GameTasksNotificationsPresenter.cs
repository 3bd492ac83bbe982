using Nubbix.Game.Services.GameTasks;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.Tasks;

/// <summary>Tells the player that he has done a task, unless he has seen it himself.</summary>
public sealed class GameTasksNotificationsPresenter(SignalBus signals, IGameTasksService tasks, Toasts toasts, [Inject(NavigatorId.RootScreens)] StackNavigator screens) : IInitializable
{
    public void Initialize() => signals.Subscribe<GameTaskCompletedSignal>(completed => toasts.Show<GameNotificationScreen>(
        scope => scope.Value(completed.Task), () => screens.Front is not TasksScreen && tasks.Tasks.Contains(completed.Task) && !tasks.IsTaskRewardClaimed(completed.Task)));
}
