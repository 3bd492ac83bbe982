using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.Game.Services.LootBoxes.Tasks;

/// <summary>Base class of tasks that are rewarded with a loot box.</summary>
public abstract class BaseLootBoxTask(IGifts gifts)
{
    private readonly InvokableEvent _onCompleted = new();

    public Event OnCompleted => _onCompleted;

    protected void Complete() => _onCompleted.Invoke();

    protected Task ClaimRewardWithPresenter() => gifts.Give(new LootBoxLevelReward { LootBoxType = LootBoxType.AllReward });
}
