namespace Nubbix.Game.Vivarok.Customization;

/// <summary>Runs one asset load at a time, with a delay in seconds after each. Of the requests made during a load, only the newest is run afterwards.</summary>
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
                    log.Error("Failed to load a wardrobe item", exception);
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
