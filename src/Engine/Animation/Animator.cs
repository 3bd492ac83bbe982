namespace Engine;

/// <summary>
/// Maps a trigger to the clip it starts; a null To stops the current clip. A clip that ends triggers its own name. If From is set, the transition applies only while
/// that clip plays ("" means while none plays). If While is set, it applies only while that bool parameter is true.
/// </summary>
public sealed record Transition(string Trigger, string? To, string? From = null, string? While = null);

/// <summary>Blends animation layers into one pose. The game controls it through named trigger, bool and float parameters.</summary>
public sealed class Animator<T>(params IAnimationLayer<T>[] layers) where T : struct, Enum
{
    private readonly Dictionary<string, float> _floats = [];
    private readonly HashSet<string> _bools = [];
    private List<string> _triggers = [], _currentTriggers = [];

    /// <summary>
    /// The layer whose clips are started by triggers, using the first matching transition. If the animator has no transitions, a trigger starts the clip of the
    /// same name, or stops the current clip if there is no such clip.
    /// </summary>
    public required ClipLayer<T> Actions { get; init; }
    public IReadOnlyList<Transition> Transitions { get; init; } = [];

    public Pose<T> Pose { get; } = new();

    /// <summary>Creates an animator that plays the clip "Idle", if any, as its base layer. Each other clip is triggered by its name.</summary>
    public static Animator<T> Of(IReadOnlyList<AnimationClip<T>> clips)
    {
        var idle = new ClipLayer<T>(clips);
        idle.Play(idle.Find("Idle"), 0);
        var actions = new ClipLayer<T>([.. clips.Where(clip => clip != idle.Current)]);
        return new Animator<T>(idle, actions) { Actions = actions };
    }

    /// <summary>Raised with the event's name when a clip reaches one of its events.</summary>
    public event Action<string>? Reached;

    public float GetFloat(string name) => _floats.GetValueOrDefault(name);
    public void SetFloat(string name, float value) => _floats[name] = value;

    public bool GetBool(string name) => _bools.Contains(name);
    public void SetBool(string name, bool value) => _ = value ? _bools.Add(name) : _bools.Remove(name);

    /// <summary>Sets a trigger for the next update only. If no transition matches then, it is dropped.</summary>
    public void SetTrigger(string name) => _triggers.Add(name);

    /// <summary>For layers that react to a trigger themselves: whether it was set for the current update.</summary>
    public bool IsTriggered(string name) => _currentTriggers.Contains(name);

    /// <summary>Cross-fades to the named clip on its layer. The fade time is given as a fraction of the length of the clip that is being replaced.</summary>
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
        (_currentTriggers, _triggers) = (_triggers, _currentTriggers);
        _triggers.Clear();
        foreach (var trigger in _currentTriggers)
        {
            if (Transitions.Count == 0)
                Actions.Play(Actions.Find(trigger));
            else
                Follow(trigger);
        }

        Pose.Clear();
        foreach (var layer in layers)
            layer.Apply(Pose, this, delta);
    }

    /// <summary>Raises a clip event. While the Actions layer plays a clip, events from the other layers are dropped.</summary>
    internal void RaiseEvent(ClipLayer<T> layer, string name)
    {
        if (layer == Actions || Actions.Current is null)
            Reached?.Invoke(name);
    }

    /// <summary>Handles a finished clip. On the Actions layer, a transition whose trigger is the clip's name is followed. Otherwise the layer fades out.</summary>
    internal void End(ClipLayer<T> layer, AnimationClip<T> clip)
    {
        if (layer != Actions || !Follow(clip.Name))
            layer.Play(null);
    }

    private bool Follow(string trigger)
    {
        foreach (var transition in Transitions)
        {
            if (transition.Trigger != trigger || transition.From is { } from && from != (Actions.Current?.Name ?? "") || transition.While is { } flag && !GetBool(flag))
                continue;
            Actions.Play(transition.To is { } name ? Actions.Find(name) : null);
            return true;
        }
        return false;
    }
}
