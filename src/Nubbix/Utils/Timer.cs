namespace Nubbix.Utils;

/// <summary>Counts down, frame by frame or towards an instant. Its owner registers it with a container's ticks.</summary>
public sealed class Timer : ITickable
{
    private readonly Clock _clock;
    private readonly InvokableEvent _onTimeIsUp = new();
    private readonly InvokableEvent<float> _onProgress = new();
    private readonly InvokableEvent _onStop = new();
    private TimeSpan _initialTime;
    private TimeSpan _timeLeft;

    /// <summary>An instant is met also if the computer slept on the way.</summary>
    private DateTimeOffset? _deadline;

    public Timer(Clock clock, int seconds)
    {
        _clock = clock;
        SetupTime(seconds);
    }

    public Timer(Clock clock, DateTimeOffset dateTime)
    {
        _clock = clock;
        SetupTime(dateTime);
    }

    /// <summary>Nobody has to do anything more when it is raised: the timer has stopped.</summary>
    public Event OnTimeIsUp => _onTimeIsUp;

    /// <summary>The part of the time that is left, on every running tick; 0 on the last.</summary>
    public Event<float> OnProgress => _onProgress;

    public Event OnStop => _onStop;

    public bool IsRunning { get; private set; }

    /// <summary>Whole seconds, the one that has begun included.</summary>
    public int TimeLeft => (int)Math.Ceiling(_timeLeft.TotalSeconds);

    public void SetupTime(int seconds)
    {
        _initialTime = _timeLeft = TimeSpan.FromSeconds(seconds);
        _deadline = null;
    }

    public void SetupTime(DateTimeOffset dateTime)
    {
        _initialTime = _timeLeft = dateTime - _clock.UtcNow;
        _deadline = dateTime;
    }

    public void Start() => IsRunning = true;

    public void Stop(bool silent = true)
    {
        IsRunning = false;
        _deadline = null;
        if (!silent)
            _onStop.Invoke();
    }

    public void Reset()
    {
        _timeLeft = _initialTime;
        _deadline = null;
    }

    public void Tick()
    {
        if (!IsRunning)
            return;

        _timeLeft = _deadline - _clock.UtcNow ?? _timeLeft - TimeSpan.FromSeconds(_clock.Delta);
        if (_timeLeft <= TimeSpan.Zero)
        {
            _timeLeft = TimeSpan.Zero;
            IsRunning = false;
            _onTimeIsUp.Invoke();
        }
        _onProgress.Invoke(_initialTime > TimeSpan.Zero ? (float)(_timeLeft / _initialTime) : 0);
    }
}
