namespace Nubbix.Game.Services.GameTasks.Tasks;

/// <summary>To finish as many tasks as there are in a set.</summary>
[Saved("DefaultDailyGameTask")]
public sealed class DefaultDailyGameTask : InGameEventTask<GameTaskRewardClaimedSignal>;
