using System.Numerics;
using Nubbix.Game.Friends;
using static Nubbix.Game.Friends.Joint;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.UI.Adverts;

/// <summary>
/// A friend's performance in a practice (placeholder) advert: a looping clip or a sequence of animator triggers. With neither, the friend loops its characteristic
/// "habit" animation.
/// </summary>
public sealed record Act(string Friend, params IReadOnlyList<string> Triggers)
{
    private static readonly AnimationClip<Joint> Juggling = new("Juggling", 1, (pose, t) =>
    {
        pose[LeftArm] = 186 + 14 * Wave(t, 1);
        pose[RightArm] = 186 - 14 * Wave(t, 1);
        (pose[Absent], pose[Wide]) = (1, 0.7f);
        (pose[LookUp], pose[LookLeft]) = (0.9f, 0.4f * Wave(t, 1));
    }) { Loops = true };

    public static IReadOnlyList<Act> All { get; } =
    [
        new("MrBlue") { Trick = Juggling, Props = ["tomato", "cake", "banana", "burger", "apple"] },
        new("Cucumber", "Sleep"),
        new("Bat", "Leap"),
        new("Peppy", "Dance"),
        new("Dino", "Happy", "Happy", "Collapse"),
        new("Egg"),
        new("Clower"),
        new("Cube"),
        new("Orange", "Jump", "Jump", "Jump", "Jump"),
        new("Plumbus"),
    ];

    public AnimationClip<Joint>? Trick { get; private init; }

    /// <summary>Food models that the friend juggles.</summary>
    public IReadOnlyList<string> Props { get; private init; } = [];

    public string NameKey => $"advert/{Friend}";
    public string TitleKey => $"advert/{Friend}-title";
}

/// <summary>Plays an act with the Friend on its node. TakeABow ends it with a bow.</summary>
public sealed class Performer(Act act) : Component
{
    private static readonly AnimationClip<Joint> Bowing = new("Bowing", 1.4f, (pose, t) =>
    {
        var bow = Hold(t, 0.1f, 0.45f, 0.9f, 1.3f);
        pose[Bow] = 26 * bow;
        pose[Lids] = 0.8f * bow;
        pose[LeftArm] = pose[RightArm] = 36 + 30 * bow;
    });

    private Friend _friend = null!;
    private bool _hasBowed;

    public void TakeABow()
    {
        _hasBowed = true;
        _friend.Animator.Actions.Play(Bowing, 0.2f);
    }

    protected override void OnStart()
    {
        _friend = Node.Get<Friend>()!;
        if (act.Triggers.Count == 0)
            _friend.Animator.Actions.Play(act.Trick ?? _friend.Character.Habit with { Loops = true }, 0.2f);
        else
            Waits.Forget(Perform());
    }

    private async Task Perform()
    {
        foreach (var trigger in act.Triggers)
        {
            if (_hasBowed)
                return;
            _friend.Animator.SetTrigger(trigger);
            await Waits.Delay(_friend.Length);
        }
    }
}

/// <summary>Moves a juggled prop in a high arc from one hand to the other, and back behind the juggler.</summary>
public sealed class Juggled(float start) : Component
{
    private const float Round = 2.4f, Flight = 0.8f;

    private float _time = start * Round;

    protected override void OnUpdate()
    {
        _time += Clock.Delta;
        var part = _time / Round % 1;
        if (part < Flight)
        {
            var turn = 2.9f * (part / Flight - 0.5f);
            Node.Position = new Vector3(3.3f * MathF.Sin(turn), 8.4f + 4.4f * MathF.Cos(turn), 0);
        }
        else
        {
            var back = (part - Flight) / (1 - Flight);
            Node.Position = new Vector3(3.27f * MathF.Cos(MathF.PI * back), 8.93f - 1.6f * MathF.Sin(MathF.PI * back), -3);
        }
        Node.Angles = new Vector3(10, 20, 150 * _time);
    }
}
