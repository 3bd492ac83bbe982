using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.Game.Services.GameTasks;

/// <summary>
/// Keeps a set of tasks for the player, and replaces it once all its rewards are claimed. Once a day it resets the set and the daily task, which is to finish a
/// whole set.
/// </summary>
public interface IGameTasksService
{
    bool IsInitialized { get; }
    IReadOnlyList<GameTask> Tasks { get; }

    /// <summary>For each task of the set, in the set's order: whether its reward was claimed.</summary>
    IReadOnlyList<bool> IsTasksRewarded { get; }

    /// <summary>XP per task. It is 0 at the last player level; the only reward then is the eggs for the daily task.</summary>
    int TaskXP { get; }

    GameTask DailyTask { get; }
    bool IsDailyTaskRewarded { get; }
    int DailyTaskXP { get; }
    LevelRewards DailyTaskRewards { get; }

    /// <summary>Counts down to the daily reset.</summary>
    Timer ResettingTimer { get; }
    DateTimeOffset ResettingDateTime { get; }

    void Bootstrap();

    /// <summary>Grants a completed task's reward, once. The call completes when the player has seen the reward; false if the task is unknown or unfinished.</summary>
    Task<bool> TryClaimTaskReward(GameTask task);
    Task<bool> TryClaimDailyTaskReward();

    bool IsTaskRewardClaimed(GameTask task);
    bool AreTutorialTasksClaimed => Tasks.All(task => task is not ITutorialGameTask || IsTaskRewardClaimed(task));

    /// <summary>Returns the number of completed tasks, including the daily task, whose reward is unclaimed.</summary>
    int CountRewards();

    /// <summary>Logs what happened to the tasks, such as "claimed", and sends it to analytics.</summary>
    void TrackTaskEvent(string action, GameTask? task = null);
}
