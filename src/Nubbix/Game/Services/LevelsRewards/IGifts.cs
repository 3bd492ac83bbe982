namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>
/// Grants rewards and shows them over any screen. It saves the game before showing a reward, so callers must first mark the reward's source (a daily reward, a
/// task) as claimed.
/// </summary>
public interface IGifts
{
    /// <summary>Grants and shows the rewards. Completes when the player has seen them all.</summary>
    Task Give(params IEnumerable<LevelReward> rewards);

    /// <summary>For rewards that the player didn't ask for: shows them when the player is idle, or adds them to the open reward screen.</summary>
    Task GiveWhenFree(params IEnumerable<LevelReward> rewards);

    /// <summary>Shows the rewards already queued, if any. The reward screen replaces insteadOf if given, and otherwise appears over the open screen.</summary>
    Task Show(StackScreen? insteadOf = null);
}
