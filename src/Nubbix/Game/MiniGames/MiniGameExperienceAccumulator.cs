using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.Game.MiniGames;

/// <summary>Sums the experience of all rounds since the player left the home screen.</summary>
public sealed class MiniGameExperienceAccumulator
{
    public int TotalExperience { get; private set; }

    /// <summary>Rewards of the last stage, while the player continues the round. The next result offers them again.</summary>
    public LevelRewards? StageRewards { get; set; }

    public void AddExperience(int experience) => TotalExperience += experience;
}
