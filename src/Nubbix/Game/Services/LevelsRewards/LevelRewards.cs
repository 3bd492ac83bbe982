namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>What is given at one time.</summary>
public sealed class LevelRewards
{
    public List<LevelReward> Rewards { get; } = [];

    public void AddReward(LevelReward reward) => Rewards.Add(reward);
}
