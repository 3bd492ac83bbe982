namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>A group of rewards that are granted together.</summary>
public sealed class LevelRewards
{
    public List<LevelReward> Rewards { get; } = [];

    public void AddReward(LevelReward reward) => Rewards.Add(reward);
}
