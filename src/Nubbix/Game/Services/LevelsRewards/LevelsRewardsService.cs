using Nubbix.Game.Services.Experience;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.LevelsRewards;

public sealed class LevelsRewardsService(
    Container container, IRemoteConfigService remoteConfig, IExperienceService experience, ISavingService saving, Log log) : ILevelsRewardsService
{
    private const string QueueKey = "LEVELS_REWARDS/REWARD_CONFIGS_QUEUE";
    private const string HeldKey = "LEVELS_REWARDS/HELD";
    public const string LastLevelKey = "LEVELS_REWARDS/LAST_FREE_APPLIED_LVL";

    private ISaveContainer<Queue<LevelRewardConfig>> _queue = new SaveContainer<Queue<LevelRewardConfig>>([]);
    private ISaveContainer<List<LevelRewardConfig>> _held = null!;
    private ISaveContainer<int> _lastLevel = null!;

    public bool IsBootstrapped { get; private set; }
    public IReadOnlyList<LevelRewards> Rewards { get; private set; } = [];
    public IReadOnlyCollection<LevelRewardConfig> RewardConfigsQueue => _queue.Item;
    public bool HasRewards => _queue.Item.Any(config => !config.InQueue);

    public Task Bootstrap()
    {
        _lastLevel = saving.GetPackage(LastLevelKey, 0);
        // a negative last rewarded level is corrupt; use the player's level instead, because 0 would grant every level's rewards again
        if (_lastLevel.Item < 0)
            _lastLevel.Item = experience.Level;
        // with an unreadable list from the server, levels give their rewards once the list is corrected
        Rewards = [.. remoteConfig.GetValue("levelsRewards").WithoutDefault.ParseList<LevelRewardsConfig>().Select(RewardsOf)];
        _queue = saving.GetPackage(QueueKey, _queue.Item);
        _held = saving.GetPackage<List<LevelRewardConfig>>(HeldKey, []);
        IsBootstrapped = true;
        EnqueueHeldRewards();
        EnqueueRewardConfigFromLevelRewards();
        return Task.CompletedTask;
    }

    public LevelRewards? GetPreview(int level)
    {
        if (Rewards.ElementAtOrDefault(level - 1) is not { } rewards)
            return null;
        var preview = new LevelRewards();
        preview.Rewards.AddRange(rewards.Rewards.Select(reward => reward is CustomizationLevelReward { ItemId: { } id } && IsExchanged(id, level) ? new DuplicateCustomizationLevelReward() : reward));
        return preview;
    }

    public void EnqueueRewardConfigFromLevelRewards()
    {
        if (!IsBootstrapped)
            return;
        // levels beyond the end of "levelsRewards" get their rewards later, if that list is extended
        var reached = Math.Min(experience.Level, Rewards.Count);
        var gained = new LevelRewards();
        for (; _lastLevel.Item < reached; _lastLevel.Item++)
            gained.Rewards.AddRange(Rewards[_lastLevel.Item].Rewards.Select(ExchangeIfOwned));
        EnqueueRewardConfigFromCustomRewards(gained);
    }

    public void EnqueueRewardConfigFromCustomRewards(LevelRewards rewards)
    {
        // at the last level XP has no effect, so don't show a card for it
        LevelReward[] useful = [.. rewards.Rewards.Where(reward => reward is not ExperienceLevelReward || experience.IsGathering)];
        foreach (var reward in useful)
        {
            var config = new LevelRewardConfig(reward);
            if (config.Value is null)
                log.Error("Reward of unknown type!");
            _queue.Item.Enqueue(config);
        }
        _queue.Item = new(_queue.Item.OrderBy(config => config.Type));
        if (useful.Length > 0)
            saving.Save();
    }

    public void Hold(LevelRewards result)
    {
        _held.Item = [.. result.Rewards.Select(reward => new LevelRewardConfig(reward))];
        saving.Save();
    }

    public void EnqueueHeldRewards()
    {
        var rewards = new LevelRewards();
        rewards.Rewards.AddRange(_held.Item.Select(config => config.ToLevelReward(log)).OfType<LevelReward>());
        _held.Item = [];
        EnqueueRewardConfigFromCustomRewards(rewards);
    }

    public void DequeueRewardConfigAndApply()
    {
        if (_queue.Item.TryPeek(out var config))
            Apply(config);
    }

    public void Apply(LevelRewardConfig config)
    {
        // another reward screen may have applied this reward already
        if (!_queue.Item.Contains(config))
            return;
        _queue.Item = new(_queue.Item.Where(other => other != config));
        if (config.ToLevelReward(log) is { } reward)
            Apply(reward);
    }

    public void ApplyRewardConfigQueue()
    {
        while (_queue.Item.Count > 0)
            DequeueRewardConfigAndApply();
    }

    private void Apply(LevelReward reward)
    {
        try
        {
            reward.Apply(container);
        }
        catch (Exception exception)
        {
            log.Error($"The player didn't get {reward.Type} \"{reward.Value}\"", exception);
        }
    }

    /// <summary>Whether the level will give something else for a garment, or has just done so and the reward is still queued.</summary>
    private bool IsExchanged(string itemId, int level) => level > _lastLevel.Item
        ? container.Resolve<WardrobeGifts>().IsOwned(itemId)
        : _queue.Item.Any(config => config.Type == RewardType.DuplicateCustomization && config.ToLevelReward(log) is DuplicateCustomizationLevelReward { Config.ItemId: var id } && id == itemId);

    private LevelReward ExchangeIfOwned(LevelReward reward) => reward is CustomizationLevelReward { ItemId: { } id } ? container.Resolve<WardrobeGifts>().Give(id) : reward;

    /// <summary>Builds a level's rewards, ignoring types that levels can't give.</summary>
    private LevelRewards RewardsOf(LevelRewardsConfig level)
    {
        var rewards = new LevelRewards();
        foreach (var config in level.Rewards)
        {
            if (config.Type is RewardType.Food or RewardType.Soap or RewardType.Customization or RewardType.MiniGame or RewardType.LootBox)
                rewards.AddReward(config.ToLevelReward(log)!);
        }
        return rewards;
    }
}
