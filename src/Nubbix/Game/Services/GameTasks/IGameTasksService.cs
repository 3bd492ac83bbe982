using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.Game.Services.GameTasks;

/// <summary>
/// The player always has a set of tasks to do, and a new one as soon as he has taken all that he gets for it. Once a day everything
/// begins anew, also the daily task: to finish a whole set.
/// </summary>
public interface IGameTasksService
{
    bool IsInitialized { get; }
    IReadOnlyList<GameTask> Tasks { get; }

    /// <summary>One claim flag for each task, in the same order.</summary>
    IReadOnlyList<bool> IsTasksRewarded { get; }

    /// <summary>What a task brings. At the last level it is 0, and only the daily task's eggs are left to win.</summary>
    int TaskXP { get; }

    GameTask DailyTask { get; }
    bool IsDailyTaskRewarded { get; }
    int DailyTaskXP { get; }
    LevelRewards DailyTaskRewards { get; }

    /// <summary>Runs until the next day begins.</summary>
    Timer ResettingTimer { get; }
    DateTimeOffset ResettingDateTime { get; }

    void Bootstrap();

    /// <summary>Gives what there is for a task that is done, once. Ends when the player has seen it; false if there is nothing to take.</summary>
    Task<bool> TryClaimTaskReward(GameTask task);
    Task<bool> TryClaimDailyTaskReward();

    bool IsTaskRewardClaimed(GameTask task);
    bool AreTutorialTasksClaimed => Tasks.All(task => task is not ITutorialGameTask || IsTaskRewardClaimed(task));

    /// <summary>How many rewards wait to be taken.</summary>
    int CountRewards();

    /// <summary>For statistics.</summary>
    void TrackTaskEvent(string action, GameTask? task = null);
}
