using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A value on its way. It belongs to a target and ends with it; awaiting it waits for its end. Who awaits one whose target is gone stops there.</summary>
public class Tween
{
    private readonly Tweens _tweens;
    private readonly Action? _begin;
    private readonly Action<float>? _show;
    private Ease _ease = Engine.Ease.OutQuad;
    private Func<float, float>? _curve;
    private TimeScale? _pace;
    private float _delay;
    private int _loops = 1;
    private bool _isBackAndForth;
    private bool _isBackwards;
    private bool _hasBegun;
    private double _time;
    private Action? _done;
    private TaskCompletionSource? _ended;

    /// <summary>Begin runs once, when the delay is over; show gets the part of the way, which may overshoot.</summary>
    internal Tween(Tweens tweens, object target, float seconds, Action? begin = null, Action<float>? show = null)
    {
        (_tweens, Target, _begin, _show) = (tweens, target, begin, show);
        Length = seconds > 0 && float.IsFinite(seconds) ? seconds : 0;
    }

    public object Target { get; }
    public bool IsRunning { get; internal set; }

    /// <summary>Seconds of one pass, without the delay.</summary>
    public float Length { get; protected set; }
    public bool IsEndless => _loops == int.MaxValue && Length > 0;
    internal double TotalLength => IsEndless ? double.PositiveInfinity : _delay + (double)Length * PassCount;

    private int PassCount => Length > 0 ? _loops : 1;

    /// <summary>Completes when the tween has arrived or was killed, and is cancelled when it has lost its target.</summary>
    public Task Ended
    {
        get
        {
            // whoever waits has finished describing the tween, so one without length can arrive now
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

    /// <summary>A curve of one's own: the part of the way after a part of the time.</summary>
    public Tween Ease(Func<float, float> curve)
    {
        _curve = curve;
        return this;
    }

    /// <summary>Rests and slows down with a scene. Without it a tween runs on frame time, as screens do also over a paused game.</summary>
    public Tween Follow(TimeScale pace)
    {
        _pace = pace;
        return this;
    }

    public Tween Delay(float seconds)
    {
        _delay = Math.Max(0, seconds);
        return this;
    }

    /// <summary>Repeats so many times, or for ever; back and forth counts each way as one.</summary>
    public Tween Loop(int times = int.MaxValue, bool backAndForth = false)
    {
        (_loops, _isBackAndForth) = (Math.Max(1, times), backAndForth);
        return this;
    }

    /// <summary>Called on arrival, not when the tween is killed.</summary>
    public Tween OnDone(Action action)
    {
        _done += action;
        return this;
    }

    public void Kill() => _tweens.End(this);

    /// <summary>Goes to its end at once, as if the time had passed. An endless one stops where it is.</summary>
    public void Complete()
    {
        if (IsEndless)
            Kill();
        else if (IsRunning)
            Pass(float.MaxValue);
    }

    /// <summary>Plays on towards the end, or from the start if it is there already.</summary>
    public Tween PlayForwards() => Play(backwards: false);

    /// <summary>Plays back from where it is to its start.</summary>
    public Tween PlayBackwards() => Play(backwards: true);

    internal void Advance(float seconds) => Pass(seconds * (_pace?.Effective ?? 1));

    private void Pass(float seconds)
    {
        var total = TotalLength;
        _time = Math.Clamp(_time + (_isBackwards ? -seconds : seconds), 0, total);
        Seek(_time);
        if (!IsRunning || (_isBackwards ? _time > 0 : _time < total))
            return;
        _tweens.End(this, hasArrived: true);
    }

    /// <summary>Shows the state at a time that counts from the start of the delay.</summary>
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
