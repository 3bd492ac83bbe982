using Nubbix.UI.Rewards;

namespace Nubbix.UI.DailyReward;

public static class DailyRewardInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<DailyRewardScreen>(NavigatorId.RootScreens, DailyRewardScreen.Template);
        container.Single<DailyRewardPresenter>();
        container.AddTexts(("daily/take", "Take it!"), ("daily/day", "Day {day}"), ("daily/several", "{count} {name}s"), ("daily/eggs", "{count} eggs"));
    }
}
