namespace Engine;

/// <summary>A cancellation scope for an owner such as a container, screen, state or component. Ending it cancels its waits, subscriptions and child lifetimes.</summary>
public sealed class Lifetime : IDisposable
{
    private readonly CancellationTokenSource _source;

    public Lifetime(Lifetime? parent = null)
    {
        _source = parent is null ? new() : CancellationTokenSource.CreateLinkedTokenSource(parent.Token);
        Token = _source.Token;
    }

    public CancellationToken Token { get; }
    public bool IsEnded => Token.IsCancellationRequested;

    public void End()
    {
        if (!IsEnded)
            _source.Cancel();
        // unlinks from the parent, which would otherwise keep every ended child in memory
        _source.Dispose();
    }

    public void Dispose() => End();

    /// <summary>Returns whether a node, component, container or lifetime has ended. Other objects never count as ended.</summary>
    internal static bool HasEnded(object owner) => owner switch
    {
        Node node => node.IsDestroyed,
        Component component => component.IsDestroyed,
        Container container => container.Lifetime.IsEnded,
        Lifetime lifetime => lifetime.IsEnded,
        _ => false,
    };
}
