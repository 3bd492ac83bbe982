namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>
/// The one way by which the player gets anything, from anywhere and over any screen. It is his before he sees it: who takes something
/// for a gift, such as a day or a task, takes it first.
/// </summary>
public interface IGifts
{
    /// <summary>Ends when he has seen it all.</summary>
    Task Give(params IEnumerable<LevelReward> rewards);

    /// <summary>For what comes by itself: he sees it when he is free, or among the gifts that he is looking at.</summary>
    Task GiveWhenFree(params IEnumerable<LevelReward> rewards);

    /// <summary>Shows what was queued before, if there is any, over the screen that is open or in its place.</summary>
    Task Show(StackScreen? insteadOf = null);
}
