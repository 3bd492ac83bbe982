namespace Engine;

/// The life of an owner of waits: a container, a screen, a state, a component. What it owns ends with it.
public sealed class Lifetime : IDisposable
{
    private readonly CancellationTokenSource _source;

    public Lifetime(Lifetime? parent = null) =>
        _source = parent is null ? new() : CancellationTokenSource.CreateLinkedTokenSource(parent.Token);

    public CancellationToken Token => _source.Token;
    public bool IsEnded => _source.IsCancellationRequested;

    public void End()
    {
        if (!IsEnded)
            _source.Cancel();
    }

    public void Dispose() => End();
}
