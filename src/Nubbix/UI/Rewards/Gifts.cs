using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.UI.Rewards;

public sealed class Gifts(
    ILevelsRewardsService queue, [Inject(NavigatorId.RootScreens)] StackNavigator screens, [Inject(NavigatorId.RootOffers)] StackNavigator offers, QuietMoment quiet) : IGifts
{
    public Task Give(params IEnumerable<LevelReward> rewards)
    {
        Enqueue(rewards);
        return Show();
    }

    public Task GiveWhenFree(params IEnumerable<LevelReward> rewards)
    {
        Enqueue(rewards);
        return quiet.Interrupt(PromptPriority.Wish, async () =>
        {
            await Show();
            // if a scene change closed the reward screen early, rewards are still queued; returning false makes Interrupt try again
            return !queue.HasRewards;
        });
    }

    public Task Show(StackScreen? insteadOf = null)
    {
        var top = offers.Current is null ? screens : offers;
        if (insteadOf is not null && top.Current == insteadOf)
            return top.ReplaceWith<PresenterScreen>().GetPresenterAwaiter();
        // insteadOf isn't the top screen, so it can't be replaced; close it, so that the player doesn't return to it
        if (insteadOf is not null)
            _ = insteadOf.Navigator.CreateCloseRequest(insteadOf);
        // the level-up screen shows the queued rewards itself, with those of the level
        if (top.Current is LevelUpScreen)
            return Task.CompletedTask;
        // reuse an open reward screen: it also shows rewards that were queued after it opened
        if (top.Current is PresenterScreen open)
            return open.GetPresenterAwaiter();
        return queue.HasRewards ? top.Push<PresenterScreen>().GetPresenterAwaiter() : Task.CompletedTask;
    }

    private void Enqueue(IEnumerable<LevelReward> rewards)
    {
        var bundle = new LevelRewards();
        bundle.Rewards.AddRange(rewards);
        queue.EnqueueRewardConfigFromCustomRewards(bundle);
    }
}
