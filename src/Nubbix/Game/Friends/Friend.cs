using Nubbix.Game.Friends.Clips;
using Nubbix.Game.Friends.Layers;

namespace Nubbix.Game.Friends;

/// <summary>
/// Loads and animates one of the ten friends. The game sets triggers (<see cref="FriendTriggers"/>) and moves the node; idling, blinking and secondary motion are
/// automatic.
/// </summary>
public sealed class Friend(Character character) : Component
{
    private const float DefaultBeatsPerSecond = 110 / 60f;

    [Inject] private readonly Random _random = null!;
    [Inject] private readonly Content _content = null!;

    private Puppet<Joint> _puppet = null!;
    private float _defaultBeats;

    /// <summary>Creates a friend by the name of its model, such as "Egg".</summary>
    public Friend(string name) : this(Characters.Of(name))
    {
    }

    public Character Character => character;
    public Animator<Joint> Animator => _puppet.Animator;

    /// <summary>Returns the music's fractional beat count. If null, dances run at 110 beats per minute.</summary>
    public Func<float>? Music { get; set; }

    /// <summary>Duration of the current clip in seconds, at this character's tempo.</summary>
    public float Length => (Animator.Actions.Current ?? Feelings.Idle).Length / character.Tempo;

    protected override void OnWake()
    {
        var idle = new ClipLayer<Joint>(Feelings.Idle);
        idle.Play(Feelings.Idle, 0);
        var actions = new ClipLayer<Joint>([.. Steps.All, .. Feelings.All, .. Dances.To(() => Music?.Invoke() ?? _defaultBeats)]);
        var animator = new Animator<Joint>(idle, actions, new ReflexLayer(_random), new CharacterLayer(character, _random), new LooseLayer(character.Looseness))
        {
            Actions = actions,
            Transitions = FriendTriggers.Transitions,
        };
        _puppet = Node.Add(FriendRig.Hang(_content.Load<Model>($"models/cast/{character.Name}"), animator));
        _puppet.Pace = character.Tempo;
        Node.Add(new MomentEffects<Joint>(_puppet, height: 2.4f));
    }

    protected override void OnUpdate() => _defaultBeats += Clock.Delta * Scene.TimeScale.Effective * DefaultBeatsPerSecond;
}
