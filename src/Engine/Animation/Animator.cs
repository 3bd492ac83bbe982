namespace Engine;

/// <summary>
/// What a trigger does: it starts a clip, or ends the one that plays. With From it is heard only during that clip, or
/// with "" only while none plays.
/// </summary>
public sealed record Transition(string Trigger, string? To, string? From = null);

/// <summary>Mixes layers into one pose and lets the game steer them by named triggers, switches and numbers.</summary>
public sealed class Animator<T>(params IAnimationLayer<T>[] layers) where T : struct, Enum
{
    private readonly Dictionary<string, float> _floats = [];
    private readonly HashSet<string> _bools = [];
    private readonly List<string> _triggers = [];

    /// <summary>The layer whose clips the triggers start, and what each of them does. The first that fits is taken. Without any, a trigger starts the clip of its name, or ends the one that plays.</summary>
    public required ClipLayer<T> Actions { get; init; }
    public IReadOnlyList<Transition> Transitions { get; init; } = [];

    public Pose<T> Pose { get; } = new();

    /// <summary>The clip "Idle", if there is one, is what the thing does for itself. The triggers of the others are their names.</summary>
    public static Animator<T> Of(IReadOnlyList<AnimationClip<T>> clips)
    {
        var idle = new ClipLayer<T>(clips);
        idle.Play(idle.Find("Idle"), 0);
        var actions = new ClipLayer<T>([.. clips.Where(clip => clip != idle.Current)]);
        return new Animator<T>(idle, actions) { Actions = actions };
    }

    /// <summary>A clip has reached one of its named moments.</summary>
    public event Action<string>? Reached;

    public float GetFloat(string name) => _floats.GetValueOrDefault(name);
    public void SetFloat(string name, float value) => _floats[name] = value;

    public bool GetBool(string name) => _bools.Contains(name);
    public void SetBool(string name, bool value) => _ = value ? _bools.Add(name) : _bools.Remove(name);

    /// <summary>Heard in the next frame only, so that no old wish comes true later.</summary>
    public void SetTrigger(string name) => _triggers.Add(name);

    /// <summary>Lets the clip of that name take over its layer, within a share of the length of the clip being left.</summary>
    public void CrossFade(string clipName, float share)
    {
        foreach (var layer in layers)
        {
            if (layer is not ClipLayer<T> clips || clips.Find(clipName) is not { } clip)
                continue;
            clips.Play(clip, (clips.Current?.Length ?? 0) * share);
            return;
        }
        throw new ArgumentException($"There is no clip \"{clipName}\"", nameof(clipName));
    }

    public void Update(float delta)
    {
        foreach (var trigger in _triggers)
        {
            if (Transitions.Count == 0)
                Actions.Play(Actions.Find(trigger));
            else
                Follow(trigger);
        }
        _triggers.Clear();

        Pose.Clear();
        foreach (var layer in layers)
            layer.Apply(Pose, this, delta);
    }

    /// <summary>What an action covers can't be seen, so its moments don't count.</summary>
    internal void Tell(ClipLayer<T> layer, string name)
    {
        if (layer == Actions || Actions.Current is null)
            Reached?.Invoke(name);
    }

    /// <summary>A clip that has run out leads on by its own name, or lets the layer go.</summary>
    internal void End(ClipLayer<T> layer, AnimationClip<T> clip)
    {
        if (layer != Actions || !Follow(clip.Name))
            layer.Play(null);
    }

    private bool Follow(string trigger)
    {
        foreach (var transition in Transitions)
        {
            if (transition.Trigger != trigger || transition.From is { } from && from != (Actions.Current?.Name ?? ""))
                continue;
            Actions.Play(transition.To is { } name ? Actions.Find(name) : null);
            return true;
        }
        return false;
    }
}
