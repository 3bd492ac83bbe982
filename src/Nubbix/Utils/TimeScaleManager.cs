namespace Nubbix.Utils;

/// <summary>Sets a scene's time scale and reports changes to it. A nested scene's scale is multiplied by its parent's.</summary>
public sealed class TimeScaleManager(TimeScale scale) : ITickable
{
    private readonly InvokableEvent<float> _onTimeScaleChange = new();
    private float _last = scale.Effective;

    public float TimeScale => scale.Effective;
    public Event<float> OnTimeScaleChange => _onTimeScaleChange;

    public void SetTimeScale(float timeScale)
    {
        scale.Own = timeScale;
        NotifyIfChanged();
    }

    public void Pause()
    {
        scale.Pause(this);
        NotifyIfChanged();
    }

    public void Resume()
    {
        scale.Resume(this);
        NotifyIfChanged();
    }

    /// <summary>Polls for changes caused by a parent scene's time scale.</summary>
    public void Tick() => NotifyIfChanged();

    private void NotifyIfChanged()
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
