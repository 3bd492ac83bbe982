using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Animates a value over time, and can be awaited. If its target object ends, the tween stops and the await is cancelled.</summary>
public class Tween
{
    private readonly Tweens _tweens;
    private readonly Action? _begin;
    private readonly Action<float>? _show;
    private Ease _ease = Engine.Ease.OutQuad;
    private Func<float, float>? _curve;
    private TimeScale? _timeScale;
    private float _delay;
    private int _loops = 1;
    private bool _isBackAndForth;
    private bool _isBackwards;
    private bool _hasBegun;
    private double _time;
    private Action? _done;
    private TaskCompletionSource? _ended;

    /// <summary>
    /// Creates a tween. <paramref name="begin"/> runs once after the delay; <paramref name="show"/> receives the eased progress, which may leave the range 0 to 1.
    /// </summary>
    internal Tween(Tweens tweens, object target, float seconds, Action? begin = null, Action<float>? show = null)
    {
        (_tweens, Target, _begin, _show) = (tweens, target, begin, show);
        Length = seconds > 0 && float.IsFinite(seconds) ? seconds : 0;
    }

    public object Target { get; }
    public bool IsRunning { get; internal set; }

    /// <summary>Duration of one loop in seconds, without the delay.</summary>
    public float Length { get; protected set; }
    public bool IsEndless => _loops == int.MaxValue && Length > 0;
    internal double TotalLength => IsEndless ? double.PositiveInfinity : _delay + (double)Length * PassCount;

    private int PassCount => Length > 0 ? _loops : 1;

    /// <summary>Completes when the tween finishes or is killed, and is cancelled if its target has ended.</summary>
    public Task Ended
    {
        get
        {
            // the caller has finished configuring the tween, so one of zero length can complete immediately
            if (IsRunning && !_hasBegun)
                Advance(0);
            return IsRunning ? (_ended ??= new()).Task : Task.CompletedTask;
        }
    }

    public TaskAwaiter GetAwaiter() => Ended.GetAwaiter();

    public Tween Ease(Ease ease)
    {
        _ease = ease;
        return this;
    }

    /// <summary>Sets a custom easing curve that maps normalised time to progress.</summary>
    public Tween Ease(Func<float, float> curve)
    {
        _curve = curve;
        return this;
    }

    /// <summary>Applies a scene's time scale. By default a tween uses unscaled frame time, so UI keeps animating over a paused game.</summary>
    public Tween Follow(TimeScale pace)
    {
        _timeScale = pace;
        return this;
    }

    public Tween Delay(float seconds)
    {
        _delay = Math.Max(0, seconds);
        return this;
    }

    /// <summary>Plays the tween this many times, by default forever. With backAndForth, the way there and the way back count as two times.</summary>
    public Tween Loop(int times = int.MaxValue, bool backAndForth = false)
    {
        (_loops, _isBackAndForth) = (Math.Max(1, times), backAndForth);
        return this;
    }

    /// <summary>Adds a callback for completion. It isn't called if the tween is killed.</summary>
    public Tween OnDone(Action action)
    {
        _done += action;
        return this;
    }

    public void Kill() => _tweens.End(this);

    /// <summary>Jumps to the end and completes. An endless tween is killed instead.</summary>
    public void Complete()
    {
        if (IsEndless)
            Kill();
        else if (IsRunning)
            Pass(float.MaxValue);
    }

    /// <summary>Plays towards the end, or restarts if the tween has already finished there.</summary>
    public Tween PlayForwards() => Play(backwards: false);

    /// <summary>Plays from the current position back to the start.</summary>
    public Tween PlayBackwards() => Play(backwards: true);

    internal void Advance(float seconds) => Pass(seconds * (_timeScale?.Effective ?? 1));

    private void Pass(float seconds)
    {
        var total = TotalLength;
        _time = Math.Clamp(_time + (_isBackwards ? -seconds : seconds), 0, total);
        Seek(_time);
        if (!IsRunning || (_isBackwards ? _time > 0 : _time < total))
            return;
        _tweens.End(this, hasArrived: true);
    }

    /// <summary>Applies the state at the given time, in seconds from the start of the delay.</summary>
    internal void Seek(double time)
    {
        if (!_hasBegun)
        {
            if (time < _delay)
                return;
            _hasBegun = true;
            _begin?.Invoke();
        }
        if (Length == 0)
        {
            Show(0, time < _delay ? 0 : 1);
            return;
        }
        var passes = Math.Clamp((time - _delay) / Length, 0, PassCount);
        var pass = (int)Math.Min(Math.Floor(passes), PassCount - 1);
        var part = (float)(passes - pass);
        if (_isBackAndForth && pass % 2 == 1)
            part = 1 - part;
        Show(pass, _curve?.Invoke(part) ?? _ease.At(part));
    }

    protected virtual void Show(int pass, float part) => _show!(part);

    internal void Arrive() => _done?.Invoke();

    internal void Finish(bool hasArrived)
    {
        var ended = _ended;
        _ended = null;
        if (!hasArrived && Lifetime.HasEnded(Target))
            ended?.SetCanceled();
        else
            ended?.SetResult();
    }

    private Tween Play(bool backwards)
    {
        _isBackwards = backwards;
        if (IsRunning)
            return this;
        if (!backwards && _time >= TotalLength)
            _time = 0;
        _tweens.Run(this);
        return this;
    }
}
