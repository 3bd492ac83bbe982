using System.Globalization;
using Nubbix.Game.Services.GameTasks;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.Tasks;

/// <summary>Shows a toast for a completed task, unless the tasks screen is open or the reward is already claimed.</summary>
public sealed class GameTasksNotificationsPresenter(
    SignalBus signals, IGameTasksService tasks, GameTasksDescriptionsSetConfig descriptions, Toasts toasts, [Inject(NavigatorId.RootScreens)] StackNavigator screens) : IInitializable
{
    public void Initialize() => signals.Subscribe<GameTaskCompletedSignal>(completed => toasts.Show<GameNotificationScreen>(
        About(completed.Task, completed.AwardedXP), () => screens.Front is not TasksScreen && tasks.Tasks.Contains(completed.Task) && !tasks.IsTaskRewardClaimed(completed.Task)));

    /// <summary>Returns the arguments of a task's toast.</summary>
    public Action<Container> About(GameTask task, int experience) => GameNotificationScreen.GetContextDecorator(
        "pictures/things/tasks", descriptions.GetFormattedDescriptionText(task), experience > 0 ? experience.ToString(CultureInfo.InvariantCulture) : "", task);
}
