namespace Nubbix.Utils;

/// <summary>A countdown, either in frame time or to a wall-clock deadline. The owner must call Tick every frame, or add the timer to the container's Ticks.</summary>
public sealed class Timer : ITickable
{
    private readonly Clock _clock;
    private readonly InvokableEvent _onTimeIsUp = new();
    private readonly InvokableEvent<float> _onProgress = new();
    private readonly InvokableEvent _onStop = new();
    private TimeSpan _initialTime;
    private TimeSpan _timeLeft;

    /// <summary>The wall-clock deadline, if any. It stays correct when the computer sleeps.</summary>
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

    /// <summary>Raised when the time is up. The timer has already stopped by then.</summary>
    public Event OnTimeIsUp => _onTimeIsUp;

    /// <summary>Raised on every tick while running, with the remaining fraction of the time (1 to 0).</summary>
    public Event<float> OnProgress => _onProgress;

    public Event OnStop => _onStop;

    public bool IsRunning { get; private set; }

    /// <summary>Remaining seconds, rounded up; 0 if the deadline has passed.</summary>
    public int TimeLeft => Math.Max(0, (int)Math.Ceiling(_timeLeft.TotalSeconds));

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
