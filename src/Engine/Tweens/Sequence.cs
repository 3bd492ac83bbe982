namespace Engine;

/// <summary>A timeline of tweens, delays and callbacks that plays, loops and eases as one tween.</summary>
public sealed class Sequence : Tween
{
    private readonly Tweens _tweens;
    private readonly List<Step> _steps = [];
    private float _lastStart;
    private double _shown = -1;
    private int _pass;

    internal Sequence(Tweens tweens, object target) : base(tweens, target, 0)
    {
        _tweens = tweens;
        Ease(Engine.Ease.Linear);
    }

    /// <summary>Adds a tween at the end of the sequence.</summary>
    public Sequence Append(Tween tween) => Insert(Length, tween);

    /// <summary>Adds a tween that starts at the same time as the last tween or callback added. Directly after Wait, it starts when that wait ends.</summary>
    public Sequence Join(Tween tween) => Insert(_lastStart, tween);

    public Sequence Insert(float start, Tween tween)
    {
        if (tween.IsEndless)
            throw new InvalidOperationException("An endless tween can't be part of a sequence");
        _tweens.Take(tween);
        var step = new Step(tween, start, start + (float)tween.TotalLength);
        var next = _steps.FindIndex(other => other.Start > start);
        _steps.Insert(next < 0 ? _steps.Count : next, step);
        _lastStart = start;
        Length = Math.Max(Length, step.End);
        return this;
    }

    public Sequence Wait(float seconds)
    {
        Length += Math.Max(0, seconds);
        _lastStart = Length;
        return this;
    }

    /// <summary>Adds a callback at the end of the sequence. It runs again in every loop.</summary>
    public Sequence Call(Action action) => Call(Length, action);

    /// <summary>Adds a callback at the given time in seconds from the sequence's start.</summary>
    public Sequence Call(float at, Action action) => Insert(at, new Tween(_tweens, Target, 0, null, part =>
    {
        if (part > 0)
            action();
    }));

    protected override void Show(int pass, float part)
    {
        var time = (double)Math.Clamp(part, 0, 1) * Length;
        if (pass > _pass && time < _shown)
        {
            Forwards(Length);
            Backwards(-1);
        }
        _pass = pass;
        if (time >= _shown)
            Forwards(time);
        else
            Backwards(time);
    }

    private void Forwards(double time)
    {
        var shown = _shown;
        _shown = time;
        foreach (var step in _steps)
        {
            if (step.Start > time || step.End <= shown)
                continue;
            step.Tween.Seek(time >= step.End ? double.MaxValue : time - step.Start);
            if (time >= step.End)
                step.Tween.Arrive();
        }
    }

    private void Backwards(double time)
    {
        var shown = _shown;
        _shown = time;
        for (var i = _steps.Count - 1; i >= 0; i--)
        {
            if (_steps[i].Start <= shown && _steps[i].End > time)
                _steps[i].Tween.Seek(time - _steps[i].Start);
        }
    }

    private readonly record struct Step(Tween Tween, float Start, float End);
}
