using System.Collections.Concurrent;

namespace Engine;

/// <summary>The game's synchronization context. It resumes awaits on the main loop, at the right point in the frame.</summary>
public sealed class Scheduler(Log log) : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> _posted = new();
    private readonly Roster<PendingWait> _perFrame = new();
    private readonly Roster<PendingWait> _endOfFrame = new();

    public override void Post(SendOrPostCallback callback, object? state) => _posted.Enqueue((callback, state));
    public override void Send(SendOrPostCallback callback, object? state) => callback(state);
    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs the callbacks posted by other threads and by completed tasks.</summary>
    public void RunPosted()
    {
        // run only the callbacks queued so far, so that one that posts itself again can't block the frame
        for (var left = _posted.Count; left > 0 && _posted.TryDequeue(out var work); left--)
        {
            try
            {
                work.Callback(work.State);
            }
            catch (Exception exception)
            {
                log.Error("A callback failed", exception);
            }
        }
    }

    internal void RunPerFrame() => Run(_perFrame);
    internal void RunEndOfFrame() => Run(_endOfFrame);

    internal Task PerFrame(Func<bool> isDue, Lifetime owner) => Add(_perFrame, isDue, owner);
    internal Task EndOfFrame(Lifetime owner) => Add(_endOfFrame, null, owner);

    private static Task Add(Roster<PendingWait> waits, Func<bool>? isDue, Lifetime owner)
    {
        if (owner.IsEnded)
            return Task.FromCanceled(owner.Token);

        var wait = new PendingWait(isDue);
        waits.Add(wait);
        wait.Ending = owner.Token.Register(() =>
        {
            waits.Remove(wait);
            wait.TrySetCanceled(owner.Token);
        });
        return wait.Task;
    }

    private static void Run(Roster<PendingWait> waits)
    {
        foreach (var wait in waits)
        {
            try
            {
                if (wait.IsDue is not null && !wait.IsDue())
                    continue;
            }
            catch (Exception exception)
            {
                waits.Remove(wait);
                wait.Ending.Dispose();
                wait.TrySetException(exception);
                continue;
            }
            waits.Remove(wait);
            wait.Ending.Dispose();
            wait.TrySetResult();
        }
    }

    private sealed class PendingWait(Func<bool>? isDue) : TaskCompletionSource
    {
        public Func<bool>? IsDue { get; } = isDue;
        public CancellationTokenRegistration Ending { get; set; }
    }
}
