namespace Engine;

/// <summary>How fast a scene's bodies, particles and whoever asks move. Scales of nested scenes multiply.</summary>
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
            // a screen that is gone can't resume any more
            _pauses.RemoveWhere(Lifetime.HasEnded);
            return _pauses.Count > 0;
        }
    }

    public float Effective => (IsPaused ? 0 : Own) * (parent?.Effective ?? 1);

    /// <summary>The scene rests until nobody has a reason left: each resumes his own, or ends.</summary>
    public void Pause(object reason) => _pauses.Add(reason);
    public void Resume(object reason) => _pauses.Remove(reason);
}
