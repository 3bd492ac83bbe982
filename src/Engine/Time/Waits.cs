namespace Engine;

/// <summary>Awaitable delays and conditions tied to an owner. When the owner ends they throw a cancellation, so finally blocks run.</summary>
public sealed class Waits(Scheduler scheduler, Clock clock, Log log, Lifetime owner)
{
    public Lifetime Owner => owner;

    public Waits For(Lifetime other) => new(scheduler, clock, log, other);

    /// <summary>Creates waits with a child lifetime, which the caller can end before the owner ends.</summary>
    public Waits ForPart() => For(new Lifetime(owner));

    public Task NextFrame()
    {
        var frame = clock.Frame;
        return scheduler.PerFrame(() => clock.Frame > frame, owner);
    }

    /// <summary>Completes after this frame has been rendered.</summary>
    public Task EndOfFrame() => scheduler.EndOfFrame(owner);

    public Task Delay(double seconds)
    {
        if (seconds <= 0)
            return owner.IsEnded ? Task.FromCanceled(owner.Token) : Task.CompletedTask;
        var end = clock.Time + seconds;
        return scheduler.PerFrame(() => clock.Time >= end, owner);
    }

    /// <summary>Waits for seconds of scaled time: longer in slow motion, and indefinitely while the scene is paused.</summary>
    public Task Delay(double seconds, TimeScale pace) => Until(() => (seconds -= clock.Delta * pace.Effective) <= 0);

    /// <summary>Completes when the condition is true. It is checked once per frame, starting with the next frame.</summary>
    public Task Until(Func<bool> condition)
    {
        var frame = clock.Frame;
        return scheduler.PerFrame(() => clock.Frame > frame && condition(), owner);
    }

    /// <summary>Awaits a task. The wait, not the task, is cancelled when the owner of these waits ends.</summary>
    public Task Await(Task task) => OnMainLoop(task).WaitAsync(owner.Token);
    public Task<T> Await<T>(Task<T> task) => OnMainLoop(task).WaitAsync(owner.Token);

    /// <summary>Runs a task fire-and-forget. Exceptions are logged; cancellation is ignored.</summary>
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
            log.Error("A background task failed", exception);
        }
    }

    public void Forget(Func<Task> flow) => Forget(flow());

    // These wrappers complete on the main loop. Without them, WaitAsync on a task with asynchronous continuations would resume via the thread pool, an
    // unpredictable number of frames later.
    private static async Task OnMainLoop(Task task) => await task;
    private static async Task<T> OnMainLoop<T>(Task<T> task) => await task;
}
