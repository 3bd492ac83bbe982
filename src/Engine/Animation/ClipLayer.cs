namespace Engine;

/// <summary>An animation layer that plays one clip at a time. A new clip fades in from the last blended pose, so it may start in the middle of a fade.</summary>
public sealed class ClipLayer<T>(params IReadOnlyList<AnimationClip<T>> clips) : IAnimationLayer<T> where T : struct, Enum
{
    private readonly Pose<T> _last = new();
    private readonly Pose<T> _before = new();
    private readonly Pose<T> _now = new();
    private float _weight;
    private float _weightBefore;
    private float _fade;
    private float _fadeLength;

    /// <summary>If true, this layer adds to the pose from the layers applied before it, instead of overriding that pose.</summary>
    public bool IsAdditive { get; init; }

    public AnimationClip<T>? Current { get; private set; }
    public float Time { get; private set; }

    public AnimationClip<T>? Find(string name)
    {
        foreach (var clip in clips)
        {
            if (clip.Name == name)
                return clip;
        }
        return null;
    }

    /// <summary>Cross-fades to a clip over the given seconds, or else over the clip's FadeIn. A null clip fades the layer out.</summary>
    public void Play(AnimationClip<T>? clip, float? fade = null)
    {
        _before.Set(_last);
        _weightBefore = _weight;
        _fadeLength = fade ?? clip?.FadeIn ?? 0.3f;
        _fade = 0;
        Current = clip;
        Time = 0;
    }

    public void Apply(Pose<T> pose, Animator<T> animator, float delta)
    {
        Advance(animator, delta);
        _fade += delta;
        var share = _fade >= _fadeLength ? 1 : Ease(_fade / _fadeLength);

        _last.Set(_before);
        _last.Scale(1 - share);
        _weight = _weightBefore * (1 - share);
        if (Current is { } clip)
        {
            _now.Clear();
            clip.At(_now, Time);
            _last.Add(_now, share);
            _weight += share;
        }

        if (!IsAdditive)
            pose.Scale(1 - _weight);
        pose.Add(_last, 1);
    }

    private void Advance(Animator<T> animator, float delta)
    {
        if (Current is not { } clip || (clip.Stays && Time >= clip.Length))
            return;
        var from = Time;
        Time += delta;
        RaiseEvents(clip, from, Time, animator);
        if (Time < clip.Length)
            return;

        if (clip.Loops)
        {
            Time %= clip.Length;
            RaiseEvents(clip, 0, Time, animator);
        }
        else
        {
            Time = clip.Length;
            if (!clip.Stays)
                animator.End(this, clip);
        }
    }

    private void RaiseEvents(AnimationClip<T> clip, float from, float to, Animator<T> animator)
    {
        foreach (var (time, name) in clip.Events)
        {
            if (time >= from && time < to)
                animator.RaiseEvent(this, name);
        }
    }

    private static float Ease(float t) => t * t * (3 - 2 * t);
}
