namespace Nubbix.Game.Activities;

/// <summary>Watches one source of changes that may alter what the player should do next.</summary>
public interface IGameActivityStatusMonitor
{
    /// <summary>Raised when something may have changed. The argument is this monitor; no details of the change are given.</summary>
    Event<IGameActivityStatusMonitor> OnActivityStatusChange { get; }

    /// <summary>Starts monitoring, until the given lifetime ends.</summary>
    void StartMonitoring(Lifetime life);
}

public abstract class GameActivityStatusMonitor : IGameActivityStatusMonitor
{
    private readonly InvokableEvent<IGameActivityStatusMonitor> _onActivityStatusChange = new();

    public Event<IGameActivityStatusMonitor> OnActivityStatusChange => _onActivityStatusChange;

    public abstract void StartMonitoring(Lifetime life);

    protected void Report() => _onActivityStatusChange.Invoke(this);
}
