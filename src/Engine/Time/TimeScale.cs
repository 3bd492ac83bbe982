namespace Engine;

/// <summary>How fast a scene's bodies, particles and whoever asks move. Scales of nested scenes multiply; pauses count by reason.</summary>
public sealed class TimeScale(TimeScale? parent = null)
{
    private readonly HashSet<object> _pauses = [];
    private float _own = 1;

    public float Own
    {
        get => _own;
        set => _own = Math.Max(0, value);
    }

    public bool IsPaused => _pauses.Count > 0;
    public float Effective => (IsPaused ? 0 : Own) * (parent?.Effective ?? 1);

    public void Pause(object reason) => _pauses.Add(reason);
    public void Resume(object reason) => _pauses.Remove(reason);
}
