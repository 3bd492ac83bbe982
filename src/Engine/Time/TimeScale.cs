namespace Engine;

/// <summary>A scene's time multiplier, used by physics, particles and animations. The scales of nested scenes multiply.</summary>
public sealed class TimeScale(TimeScale? parent = null)
{
    private readonly HashSet<object> _pauses = [];

    public float Own
    {
        get;
        set => field = Math.Max(0, value);
    } = 1;

    public bool IsPaused
    {
        get
        {
            // drop each pause whose owner (the object passed to Pause) has ended, as that owner can no longer call Resume
            _pauses.RemoveWhere(Lifetime.HasEnded);
            return _pauses.Count > 0;
        }
    }

    public float Effective => (IsPaused ? 0 : Own) * (parent?.Effective ?? 1);

    /// <summary>Pauses the scene on behalf of <paramref name="reason"/>. The pause lasts until that object is passed to Resume or ends (a component ends when destroyed).</summary>
    public void Pause(object reason) => _pauses.Add(reason);
    public void Resume(object reason) => _pauses.Remove(reason);
}
