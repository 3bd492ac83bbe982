namespace Engine;

/// <summary>The waits of one owner. When the owner ends, each of them throws, so that every finally block runs.</summary>
public sealed class Waits(Scheduler scheduler, Clock clock, Log log, Lifetime owner)
{
    public Lifetime Owner => owner;

    public Waits For(Lifetime other) => new(scheduler, clock, log, other);

    /// <summary>For a part of the owner's life, which whoever asks for it may end earlier.</summary>
    public Waits ForPart() => For(new Lifetime(owner));

    public Task NextFrame()
    {
        var frame = clock.Frame;
        return scheduler.PerFrame(() => clock.Frame > frame, owner);
    }

    /// <summary>After this frame has been drawn.</summary>
    public Task EndOfFrame() => scheduler.EndOfFrame(owner);

    public Task Delay(double seconds)
    {
        if (seconds <= 0)
            return owner.IsEnded ? Task.FromCanceled(owner.Token) : Task.CompletedTask;
        var end = clock.Time + seconds;
        return scheduler.PerFrame(() => clock.Time >= end, owner);
    }

    /// <summary>Counts a scene's own time: longer in slow motion, and not at all while the scene rests.</summary>
    public Task Delay(double seconds, TimeScale pace) => Until(() => (seconds -= clock.Delta * pace.Effective) <= 0);

    /// <summary>Checked once a frame, for the first time on the next one.</summary>
    public Task Until(Func<bool> condition)
    {
        var frame = clock.Frame;
        return scheduler.PerFrame(() => clock.Frame > frame && condition(), owner);
    }

    /// <summary>Waits for a task that somebody else owns, but not beyond the own owner's end.</summary>
    public Task Await(Task task) => Here(task).WaitAsync(owner.Token);
    public Task<T> Await<T>(Task<T> task) => Here(task).WaitAsync(owner.Token);

    /// <summary>Lets a flow run by itself. Its failures reach the log, unless it only ended with its owner or with whom it waited for.</summary>
    public async void Forget(Task flow)
    {
        try
        {
            await flow;
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception exception)
        {
            log.Error("A flow ended early", exception);
        }
    }

    public void Forget(Func<Task> flow) => Forget(flow());

    // WaitAsync alone comes back by way of another thread from a task that runs its continuations asynchronously: some frames later, or many
    private static async Task Here(Task task) => await task;
    private static async Task<T> Here<T>(Task<T> task) => await task;
}
