namespace Nubbix.Game.Services.GameTasks;

/// <summary>A task for the player. It tracks progress from Start until Dispose. Don't rename subclasses: analytics use their names.</summary>
public abstract class GameTask
{
    private readonly InvokableEvent<GameTask> _onUpdate = new();
    private readonly InvokableEvent<GameTask> _onComplete = new();

    public int Count { get; set; }
    public int TargetCount { get; set => field = Math.Max(1, value); } = 1;

    /// <summary>Raised when the task has seen an event of its kind, also if that made no progress.</summary>
    public Event<GameTask> OnUpdate => _onUpdate;
    public Event<GameTask> OnComplete => _onComplete;

    public bool IsCompleted => Count >= TargetCount;
    public string ProgressText => $"{Count}/{TargetCount}";
    public float Progress => Count / (float)TargetCount;

    protected Lifetime Life { get; } = new();

    /// <summary>Resolves the task's dependencies. Called for both new and loaded tasks.</summary>
    public abstract void ResolveDeps(Container container);

    /// <summary>Picks the task's parameters. Returns false if the task is impossible for the player at present.</summary>
    public virtual bool TryInitializeProperties(Random random) => true;

    public abstract void Start();
    public void Dispose() => Life.End();

    /// <summary>Updates the progress. A completed task stays completed.</summary>
    protected void SetCount(int count)
    {
        if (IsCompleted)
            return;
        Count = Math.Clamp(count, 0, TargetCount);
        _onUpdate.Invoke(this);
        if (IsCompleted)
            _onComplete.Invoke(this);
    }
}

/// <summary>An inclusive range of integers.</summary>
public readonly record struct IntRange(int Min, int Max)
{
    public int Draw(Random random) => random.Next(Min, Math.Max(Min, Max) + 1);
}
