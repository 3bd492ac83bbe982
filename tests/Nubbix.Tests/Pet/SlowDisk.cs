namespace Nubbix.Tests.Pet;

/// <summary>
/// Loads content while frames go on, as the real game does, but repeatably: files arrive one by one, each after a random part of LongestRead. A file that the game
/// can't wait for is read at once.
/// </summary>
internal sealed class SlowDisk(Random random, Clock clock) : TaskScheduler, ITickable
{
    /// <summary>Longest time to read a file, in seconds of game time.</summary>
    private const double LongestRead = 0.05;

    private readonly Queue<Task> _reads = new();
    private double _readyAt;

    public static void Install(Container container, int seed)
    {
        var disk = new SlowDisk(new Random(seed), container.Resolve<Clock>());
        container.Instance(disk);
        container.Value(new Content(container.Resolve<Log>(), ContentFolder.Find(), disk));
    }

    public void Tick()
    {
        while (_reads.Count > 0 && clock.Time >= _readyAt)
        {
            TryExecuteTask(_reads.Dequeue());
            _readyAt += random.NextDouble() * LongestRead;
        }
    }

    protected override void QueueTask(Task task)
    {
        if (_reads.Count == 0)
            _readyAt = clock.Time + random.NextDouble() * LongestRead;
        _reads.Enqueue(task);
    }

    protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => TryExecuteTask(task);
    protected override IEnumerable<Task> GetScheduledTasks() => _reads;
}
