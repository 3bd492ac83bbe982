namespace Nubbix.Game.Services.GameTasks.Tasks;

/// <summary>The daily task: claim as many task rewards as there are tasks in a set.</summary>
[Saved("DefaultDailyGameTask")]
public sealed class DefaultDailyGameTask : InGameEventTask<GameTaskRewardClaimedSignal>;
