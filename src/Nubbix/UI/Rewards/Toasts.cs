using Nubbix.Game.Contexts;
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.UI.LevelMap;

namespace Nubbix.UI.Rewards;

/// <summary>Shows progress toasts in the home scene. Those earned in a mini game wait until the player returns, and one that is shown leaves when the player does.</summary>
public sealed class Toasts(
    IGameStatsService stats, ITutorialService tutorial, Scenes scenes, Waits waits, [Inject(NavigatorId.RootScreens)] StackNavigator screens,
    [Inject(NavigatorId.RootLoader)] QueueNavigator loaders, [Inject(NavigatorId.RootGameNotifications)] QueueNavigator notifications, Header header)
{
    /// <summary>Whether there is room for a toast. While washing or cleaning, and in a mini game, it would cover the controls; on the level-up screen, the new level.</summary>
    private bool HasRoom =>
        stats.CurrentContextPropertyType is not (ContextType.Washing or ContextType.Cleaning) && scenes.Find(HomeScene.Name) is not null && screens.Current is not LevelUpScreen;

    /// <summary>Whether a toast may appear. With a level-up pending, it would have to leave before the player has read it.</summary>
    private bool CanShow =>
        HasRoom && loaders.Current is null && !header.ExperienceBar.IsLevelUpPending && screens.Current is not (null or PresenterScreen or LevelMapScreen);

    /// <summary>Queues a toast. When its turn comes, it is dropped if isRelevant returns false or the main tutorial is still running.</summary>
    public void Show<T>(Action<Container> context, Func<bool> isRelevant) where T : Toast => waits.Forget(async () =>
    {
        await waits.Until(() => CanShow && notifications.Current is null);
        if (!tutorial.IsGameFlowTutorialCompleted() || !isRelevant())
            return;
        var toast = notifications.Enqueue<T>(context);
        await waits.Until(() => !toast.IsOpen || !HasRoom);
        toast.Dismiss();
    });
}
