namespace Nubbix.Game.Vivarok.Customization;

/// <summary>One load at a time, and then the newest wish: what was asked for in between is never loaded.</summary>
public sealed class AddressableLoadQueue(float delay, Waits waits, Log log)
{
    private Func<Task>? _newest;
    private bool _isRunning;

    public void EnqueueLoadReference(Func<Task> operation)
    {
        _newest = operation;
        if (!_isRunning)
            waits.Forget(Run());
    }

    private async Task Run()
    {
        _isRunning = true;
        try
        {
            while (_newest is { } operation)
            {
                _newest = null;
                try
                {
                    await operation();
                }
                catch (Exception exception) when (!waits.Owner.IsEnded)
                {
                    log.Error("Something to wear can't be loaded", exception);
                }
                await waits.Delay(delay);
            }
        }
        finally
        {
            _isRunning = false;
        }
    }
}
