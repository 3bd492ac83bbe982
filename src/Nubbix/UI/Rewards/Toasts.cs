using Nubbix.Game.Contexts;
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;

namespace Nubbix.UI.Rewards;

/// <summary>Shows progress toasts in the home scene. Those earned in a mini game wait until the player returns.</summary>
public sealed class Toasts(
    IGameStatsService stats, ITutorialService tutorial, Scenes scenes, Waits waits, [Inject(NavigatorId.RootScreens)] StackNavigator screens,
    [Inject(NavigatorId.RootLoader)] QueueNavigator loaders, [Inject(NavigatorId.RootGameNotifications)] QueueNavigator notifications)
{
    /// <summary>Whether a toast may appear now. Not while washing or cleaning, where it would cover the controls.</summary>
    private bool CanShow => stats.CurrentContextPropertyType is not (ContextType.Washing or ContextType.Cleaning) && scenes.Find(HomeScene.Name) is not null
        && loaders.Current is null && screens.Current is not (null or PresenterScreen or LevelUpScreen);

    /// <summary>Queues a toast. When its turn comes, it is dropped if isRelevant returns false or the main tutorial is still running.</summary>
    public void Show<T>(Action<Container> context, Func<bool> isRelevant) where T : Toast => waits.Forget(async () =>
    {
        await waits.Until(() => CanShow && notifications.Current is null);
        if (tutorial.IsGameFlowTutorialCompleted() && isRelevant())
            notifications.Enqueue<T>(context);
    });
}
