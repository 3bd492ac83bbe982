/*
 * Registers the two screens that show the daily rewards, the presenter of the daily one, a debug
 * row that opens the tabbed one, and their texts.
 */
using Nubbix.UI.Debug;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.DailyReward;

public static class DailyRewardInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<DailyRewardScreen>(NavigatorId.RootScreens, DailyRewardScreen.Template);
        container.AddScreen<RewardsScreen>(NavigatorId.RootScreens, RewardsScreen.Template);
        container.Single<DailyRewardPresenter>();
        container.Value(new DebugRow("Calendar", ("with tabs", () => container.Create<RewardsScreenPresenter>().Present())));
        container.AddTexts(("rewards/days", "Days"), ("rewards/luck", "Luck"), ("rewards/levels", "Levels"));
        // The plural is made by adding an "s" to the name: count 3 and name "Egg" give "3 Eggs".
        container.AddTexts(("daily/take", "Take it!"), ("daily/day", "Day {day}"), ("daily/several", "{count} {name}s"), ("daily/eggs", "{count} eggs"));
    }
}
