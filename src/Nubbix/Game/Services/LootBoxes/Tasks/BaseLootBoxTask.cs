using Nubbix.Game.Services.LevelsRewards;
using Nubbix.UI.Rewards;

namespace Nubbix.Game.Services.LootBoxes.Tasks;

/// <summary>Something to do for a loot box.</summary>
public abstract class BaseLootBoxTask(ILevelsRewardsService rewards, StackNavigator screens)
{
    private readonly InvokableEvent _onCompleted = new();

    public Event OnCompleted => _onCompleted;

    protected void Complete() => _onCompleted.Invoke();

    protected Task ClaimRewardWithPresenter()
    {
        rewards.EnqueueRewardConfigFromCustomRewards(new LevelRewards { Rewards = { new LootBoxLevelReward { LootBoxType = LootBoxType.AllReward } } });
        return screens.Push<PresenterScreen>().GetPresenterAwaiter();
    }
}
