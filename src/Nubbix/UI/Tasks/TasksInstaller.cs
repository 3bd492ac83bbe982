/*
 * Registers the task UI in the container: the shared presenters, the two screens with their
 * navigators and templates, the debug actions and the English texts. Task views look these texts
 * up by key, so a renamed key must change in both places.
 */
using Nubbix.UI.Debug;

namespace Nubbix.UI.Tasks;

public static class TasksInstaller
{
    public static void Install(Container container)
    {
        container.Single<GameTaskPreviews>();
        container.Single<GameTasksNotificationsPresenter>();
        container.AddScreen<TasksScreen>(NavigatorId.RootScreens, TasksScreen.Template);
        container.AddScreen<GameNotificationScreen>(NavigatorId.RootGameNotifications, GameNotificationScreen.Template);
        // The lambdas resolve navigators and texts when a debug action runs, so these needn't be
        // registered yet during Install.
        container.Value(new DebugRow("Tasks",
            ("message", () => container.Resolve<QueueNavigator>(NavigatorId.RootGameNotifications).Enqueue<GameNotificationScreen>(
                GameNotificationScreen.GetContextDecorator("pictures/things/tasks", container.Resolve<Localization>().Get("task/praise"), ""))),
            ("this level", () => Preview()?.DisplayLevelRewards()), ("next level", () => Preview()?.Test())));
        // The caller supplies {count}; "task/begin" also picks the noun by it, as in "1 little
        // job!" and "3 little jobs!".
        container.AddTexts(
            ("home/tasks", "Tasks"), ("task/go", "Go"), ("task/claim", "Claim"), ("task/tick", "Tick off"), ("task/tick-all", "Tick off all {count}"), ("task/new", "New tasks in"),
            ("task/begin", "{count} little {count:plural:job|jobs}!"), ("task/praise", "Well done!"), ("task/end", "All done!"), ("task/top", "Top level!"),
            ("task/earned", "First {count} done!"), ("task/taken", "Prize taken!"), ("task/extra", "More tasks today are extra"));

        // Gives null if no screen is in front or it holds no preview, and the debug actions then
        // do nothing.
        LevelRewardsPreview? Preview() => container.Resolve<StackNavigator>(NavigatorId.RootScreens).Front?.Node.GetInChildren<LevelRewardsPreview>().FirstOrDefault();
    }
}
