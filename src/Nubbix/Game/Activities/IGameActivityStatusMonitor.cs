namespace Nubbix.Game.Activities;

/// <summary>Watches one source of changes that may alter what the player should do next.</summary>
public interface IGameActivityStatusMonitor
{
    /// <summary>Raised with the monitor itself. It doesn't say what has changed.</summary>
    Event<IGameActivityStatusMonitor> OnActivityStatusChange { get; }

    /// <summary>Monitoring stops when the lifetime ends.</summary>
    void StartMonitoring(Lifetime life);
}

public abstract class GameActivityStatusMonitor : IGameActivityStatusMonitor
{
    private readonly InvokableEvent<IGameActivityStatusMonitor> _onActivityStatusChange = new();

    public Event<IGameActivityStatusMonitor> OnActivityStatusChange => _onActivityStatusChange;

    public abstract void StartMonitoring(Lifetime life);

    protected void Report() => _onActivityStatusChange.Invoke(this);
}
