namespace Nubbix.Utils;

/// <summary>Sets a scene's time scale and raises an event whenever it is set or changes. A nested scene's scale is multiplied by its parent's.</summary>
public sealed class TimeScaleManager(TimeScale scale) : ITickable
{
    private readonly InvokableEvent<float> _onTimeScaleChange = new();
    private float _last = scale.Effective;

    public float TimeScale => scale.Effective;
    public Event<float> OnTimeScaleChange => _onTimeScaleChange;

    public void SetTimeScale(float timeScale)
    {
        scale.Own = timeScale;
        Notify();
    }

    public void Pause()
    {
        scale.Pause(this);
        Notify();
    }

    public void Resume()
    {
        scale.Resume(this);
        Notify();
    }

    /// <summary>Polls for changes caused by a parent scene's time scale.</summary>
    public void Tick()
    {
        if (_last != TimeScale)
            Notify();
    }

    private void Notify()
    {
        _last = TimeScale;
        _onTimeScaleChange.Invoke(_last);
    }
}

public static class TimeScaleInstaller
{
    public static void Install(Container container) => container.Single<TimeScaleManager>();
}
