namespace Nubbix.Game.Services.GameTasks;

public readonly record struct GameTaskUpdatedSignal(GameTask Task);
public readonly record struct GameTaskCompletedSignal(GameTask Task, int AwardedXP);

/// <summary>The player takes what he gets for a task. It is his already, but he is only just going to see it.</summary>
public readonly record struct GameTaskRewardClaimedSignal(GameTask Task);

public readonly record struct DailyGameTaskUpdatedSignal(GameTask Task);
public readonly record struct DailyGameTaskCompletedSignal(GameTask Task, int AwardedXP);
public readonly record struct DailyGameTaskRewardClaimedSignal(GameTask Task);

public readonly record struct NewGameTasksAssignedSignal(IReadOnlyList<GameTask> Tasks);

/// <summary>A new day has begun, with new tasks and all of them to do.</summary>
public readonly record struct GameTasksResetSignal;
