/*
 * Turns signals into task progress: Start subscribes on the bus that ResolveDeps must have stored,
 * and each signal sets the count to CountAfter's result.
 */
namespace Nubbix.Game.Services.GameTasks;

/// <summary>A task that counts matching signals of one type.</summary>
public abstract class InGameEventTask<TEvent> : GameTask
{
    private SignalBus _signals = null!;

    public override void ResolveDeps(Container container) => _signals = container.Resolve<SignalBus>();
    public override void Start() => _signals.Subscribe<TEvent>(signal => SetCount(CountAfter(signal)), Life);

    /// <summary>
    /// Override this to replace the count instead of adding one.
    /// </summary>
    protected virtual int CountAfter(TEvent signal) => Matches(signal) ? Count + 1 : Count;
    protected virtual bool Matches(TEvent signal) => true;
}
