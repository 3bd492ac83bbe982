using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.UI.Rewards;

/// <summary>What an earlier visit left in the queue has been given.</summary>
public readonly record struct PresenterClosedSignal;

/// <summary>Gives what an earlier visit left in the queue.</summary>
public sealed class PresenterScreenPresenter(
    ILevelsRewardsService levelsRewards, [Inject(NavigatorId.RootScreens)] StackNavigator screens, SignalBus signals, Waits waits)
{
    public void Present() => waits.Forget(async () =>
    {
        if (levelsRewards.HasRewards)
            await screens.Push<PresenterScreen>().GetPresenterAwaiter();
        signals.Fire<PresenterClosedSignal>();
    });
}
