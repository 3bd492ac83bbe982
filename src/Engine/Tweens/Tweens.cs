using System.Numerics;

namespace Engine;

/// <summary>Creates tweens and updates them every frame. A tween is killed when its target ends.</summary>
public sealed class Tweens(Clock clock, Log log)
{
    private readonly Roster<Tween> _running = new();

    public int Count => _running.Count;

    public Tween To(object target, float from, float to, float seconds, Action<float> set) => To(target, () => from, to, seconds, set);
    public Tween To(object target, Vector2 from, Vector2 to, float seconds, Action<Vector2> set) => To(target, () => from, to, seconds, set);
    public Tween To(object target, Vector3 from, Vector3 to, float seconds, Action<Vector3> set) => To(target, () => from, to, seconds, set);
    public Tween To(object target, Color from, Color to, float seconds, Action<Color> set) => To(target, () => from, to, seconds, set);
    public Tween To(object target, Quaternion from, Quaternion to, float seconds, Action<Quaternion> set) => To(target, () => from, to, seconds, set);

    // These overloads read the start value when the tween begins. In a sequence, that can be long after the tween was created.

    public Tween To(object target, Func<float> from, float to, float seconds, Action<float> set) =>
        Start(target, from, to, seconds, set, static (a, b, t) => a + (b - a) * t);

    public Tween To(object target, Func<Vector2> from, Vector2 to, float seconds, Action<Vector2> set) =>
        Start(target, from, to, seconds, set, static (a, b, t) => a + (b - a) * t);

    public Tween To(object target, Func<Vector3> from, Vector3 to, float seconds, Action<Vector3> set) =>
        Start(target, from, to, seconds, set, static (a, b, t) => a + (b - a) * t);

    public Tween To(object target, Func<Color> from, Color to, float seconds, Action<Color> set) =>
        Start(target, from, to, seconds, set, Color.Lerp);

    public Tween To(object target, Func<Quaternion> from, Quaternion to, float seconds, Action<Quaternion> set) =>
        Start(target, from, to, seconds, set, Quaternion.Slerp);

    public Sequence Sequence(object target)
    {
        var sequence = new Sequence(this, target);
        Run(sequence);
        return sequence;
    }

    /// <summary>Stops all tweens of this target, but not of its children or components, at their current values.</summary>
    public void Kill(object target)
    {
        foreach (var tween in _running)
        {
            if (tween.Target == target)
                End(tween);
        }
    }

    /// <summary>
    /// Completes all tweens of this target, but not of its children or components. Call it before a new punch tween, which would otherwise start from a distorted
    /// scale.
    /// </summary>
    public void Complete(object target)
    {
        foreach (var tween in _running)
        {
            if (tween.Target == target)
                tween.Complete();
        }
    }

    internal void Run(Tween tween)
    {
        tween.IsRunning = true;
        _running.Add(tween);
    }

    /// <summary>Stops updating a tween, because it has ended or a sequence now drives it.</summary>
    internal void Take(Tween tween)
    {
        tween.IsRunning = false;
        _running.Remove(tween);
    }

    internal void End(Tween tween, bool hasArrived = false)
    {
        if (!tween.IsRunning)
            return;
        Take(tween);
        if (hasArrived)
            tween.Arrive();
        tween.Finish(hasArrived);
    }

    internal void Advance() => Advance(clock.Delta);

    /// <summary>Applies the start values of tweens created in this frame, so that their targets aren't drawn once with the old values.</summary>
    internal void Begin() => Advance(0);

    private void Advance(float seconds)
    {
        foreach (var tween in _running)
        {
            try
            {
                if (Lifetime.HasEnded(tween.Target))
                    End(tween);
                else
                    tween.Advance(seconds);
            }
            catch (Exception exception)
            {
                log.Error($"A tween of {tween.Target} failed", exception);
                End(tween);
            }
        }
    }

    private Tween Start<T>(object target, Func<T> from, T to, float seconds, Action<T> set, Func<T, T, float, T> mix)
    {
        var start = to;
        var tween = new Tween(this, target, seconds, () => start = from(), part => set(part == 1 ? to : mix(start, to, part)));
        Run(tween);
        return tween;
    }
}
