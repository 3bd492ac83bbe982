namespace Nubbix.Game.Services.GameTasks;

/// <summary>Counts something that happens in the game.</summary>
public abstract class InGameEventTask<TEvent> : GameTask
{
    private SignalBus _signals = null!;

    public override void ResolveDeps(Container container) => _signals = container.Resolve<SignalBus>();
    public override void Start() => _signals.Subscribe<TEvent>(happened => SetCount(CountAfter(happened)), Life);

    protected virtual int CountAfter(TEvent happened) => IsMeant(happened) ? Count + 1 : Count;
    protected virtual bool IsMeant(TEvent happened) => true;
}
