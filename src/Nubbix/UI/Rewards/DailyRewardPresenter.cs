using Nubbix.Game.Services.DailyReward;
using Nubbix.UI.DailyReward;

namespace Nubbix.UI.Rewards;

/// <summary>The player has taken the gift of the day, or there was none.</summary>
public readonly record struct DailyRewardClosedSignal;

/// <summary>Offers the gift of the day, if it still waits.</summary>
public sealed class DailyRewardPresenter(IDailyRewardService dailyReward, [Inject(NavigatorId.RootScreens)] StackNavigator screens, SignalBus signals)
{
    public void Present()
    {
        if (dailyReward.CurrentRewardTaken || dailyReward.DailyRewardConfig.Count == 0)
            signals.Fire<DailyRewardClosedSignal>();
        else
            screens.Push<DailyRewardScreen>();
    }
}
