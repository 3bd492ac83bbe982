namespace Nubbix.Game.Services.GameTasks;

/// <summary>
/// A little job. It watches what the player does, from its start until its end, and knows when that is enough. The names of the
/// classes stand in saves and statistics.
/// </summary>
public abstract class GameTask
{
    /// <summary>Above any score that a task asks for. The side present brings as many things as a task counts.</summary>
    public const int LargestTarget = 1000;

    private readonly InvokableEvent<GameTask> _onUpdate = new();
    private readonly InvokableEvent<GameTask> _onComplete = new();

    public int Count { get; set; }
    public int TargetCount { get; set => field = Math.Clamp(value, 1, LargestTarget); } = 1;

    /// <summary>Raised only when there is something new to show.</summary>
    public Event<GameTask> OnUpdate => _onUpdate;
    public Event<GameTask> OnComplete => _onComplete;

    public bool IsCompleted => Count >= TargetCount;
    public string ProgressText => $"{Count}/{TargetCount}";
    public float Progress => Count / (float)TargetCount;

    protected Lifetime Life { get; } = new();

    /// <summary>Takes the services that it needs, whether it is new or was saved.</summary>
    public abstract void ResolveDeps(Container container);

    /// <summary>Chooses what exactly is to be done. False if the player couldn't do it now.</summary>
    public virtual bool TryInitializeProperties(Random random) => true;

    public abstract void Start();
    public void Dispose() => Life.End();

    /// <summary>What was enough once stays so.</summary>
    protected void SetCount(int count)
    {
        count = Math.Clamp(count, 0, TargetCount);
        if (IsCompleted || count == Count)
            return;
        Count = count;
        _onUpdate.Invoke(this);
        if (IsCompleted)
            _onComplete.Invoke(this);
    }
}

/// <summary>From one number to another, with both ends.</summary>
public readonly record struct IntRange(int Min, int Max)
{
    public int Draw(Random random) => random.Next(Min, Math.Max(Min, Max) + 1);
}
