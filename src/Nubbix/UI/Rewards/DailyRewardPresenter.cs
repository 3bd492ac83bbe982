using Nubbix.Game.Services.DailyReward;
using Nubbix.UI.DailyReward;

namespace Nubbix.UI.Rewards;

/// <summary>The player has taken the daily reward, or there was none.</summary>
public readonly record struct DailyRewardClosedSignal;

/// <summary>Opens the daily reward screen if today's reward hasn't been taken.</summary>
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
