using Nubbix.Game.Contexts;
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;

namespace Nubbix.UI.Rewards;

/// <summary>Tells the player at home how well he does. What he has done in a mini game he hears when he comes back.</summary>
public sealed class Toasts(
    IGameStatsService stats, ITutorialService tutorial, Scenes scenes, Waits waits, [Inject(NavigatorId.RootScreens)] StackNavigator screens,
    [Inject(NavigatorId.RootLoader)] QueueNavigator loaders, [Inject(NavigatorId.RootGameNotifications)] QueueNavigator notifications)
{
    /// <summary>Over the tub the message would lie between the player's hand and the cloud.</summary>
    private bool IsTimeToTell => stats.CurrentContextPropertyType is not (ContextType.Washing or ContextType.Cleaning) && scenes.Find(HomeScene.Name) is not null
        && loaders.Current is null && screens.Current is not (null or PresenterScreen or LevelUpScreen);

    /// <summary>One after the other, and only what still is news then. A newcomer has other things to learn.</summary>
    public void Show<T>(Action<Container> context, Func<bool> isNews) where T : Toast => waits.Forget(async () =>
    {
        await waits.Until(() => IsTimeToTell && notifications.Current is null);
        if (tutorial.IsGameFlowTutorialCompleted() && isNews())
            notifications.Enqueue<T>(context);
    });
}
