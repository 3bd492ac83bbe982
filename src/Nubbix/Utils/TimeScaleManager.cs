namespace Nubbix.Utils;

/// <summary>How fast a scene runs, for those who want to change or follow it. A scene inside another one slows down with it.</summary>
public sealed class TimeScaleManager(TimeScale scale) : ITickable
{
    private readonly InvokableEvent<float> _onTimeScaleChange = new();
    private float _last = scale.Effective;

    public float TimeScale => scale.Effective;
    public Event<float> OnTimeScaleChange => _onTimeScaleChange;

    public void SetTimeScale(float timeScale)
    {
        scale.Own = timeScale;
        Tell();
    }

    public void Pause()
    {
        scale.Pause(this);
        Tell();
    }

    public void Resume()
    {
        scale.Resume(this);
        Tell();
    }

    /// <summary>The scenes around may have changed their speed.</summary>
    public void Tick() => Tell();

    private void Tell()
    {
        if (_last == TimeScale)
            return;
        _last = TimeScale;
        _onTimeScaleChange.Invoke(_last);
    }
}

public static class TimeScaleInstaller
{
    public static void Install(Container container) => container.Single<TimeScaleManager>();
}
