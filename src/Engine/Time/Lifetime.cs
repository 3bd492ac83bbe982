namespace Engine;

/// <summary>The life of an owner of waits: a container, a screen, a state, a component. What it owns ends with it.</summary>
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
        // else a parent that lives on would remember every child it ever had
        _source.Dispose();
    }

    public void Dispose() => End();

    /// <summary>Whether something that owns others has ended; what has no life of its own never does.</summary>
    internal static bool HasEnded(object owner) => owner switch
    {
        Node node => node.IsDestroyed,
        Component component => component.IsDestroyed,
        Container container => container.Lifetime.IsEnded,
        Lifetime lifetime => lifetime.IsEnded,
        _ => false,
    };
}
