namespace Nubbix.Game.Services.GameTasks;

public readonly record struct GameTaskUpdatedSignal(GameTask Task);
public readonly record struct GameTaskCompletedSignal(GameTask Task, int AwardedXP);

/// <summary>Fired when the player claims a task's reward, before the reward is shown.</summary>
public readonly record struct GameTaskRewardClaimedSignal(GameTask Task);

public readonly record struct DailyGameTaskUpdatedSignal(GameTask Task);
public readonly record struct DailyGameTaskCompletedSignal(GameTask Task, int AwardedXP);
public readonly record struct DailyGameTaskRewardClaimedSignal(GameTask Task);

public readonly record struct NewGameTasksAssignedSignal(IReadOnlyList<GameTask> Tasks);

/// <summary>Fired after the daily reset has assigned new tasks.</summary>
public readonly record struct GameTasksResetSignal;
