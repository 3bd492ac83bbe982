using System.Numerics;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.Friends;

/// <summary>An animated gift box with a sleeping friend inside.</summary>
public sealed class GiftBox : Component
{
    private enum Joint { Stretch, Shrink, Lean, LidUp, LidTurn }

    private static readonly AnimationClip<Joint>[] Clips =
    [
        new("Idle", 4, (pose, t) =>
        {
            // the box breathes, and shakes every four seconds
            pose[Joint.Stretch] = 0.05f * Wave(t, 2);
            pose[Joint.LidUp] = 0.06f * Swell(t, 2);
            pose[Joint.Lean] = 4 * Wave(t, 0.3f) * Hold(t, 3.2f, 3.4f, 3.6f, 3.9f);
        }) { Loops = true, Events = [(0.2f, "Snore"), (2.2f, "Snore")] },
        new("Collapse", 1.3f, (pose, t) =>
        {
            var open = Ramp(t, 0.22f, 0.5f);
            pose[Joint.Stretch] = -0.35f * Hold(t, 0, 0.16f, 0.2f, 0.28f) + 0.25f * Hold(t, 0.2f, 0.3f, 0.34f, 0.5f);
            pose[Joint.LidUp] = 2.6f * open;
            pose[Joint.LidTurn] = open;
            pose[Joint.Shrink] = Ramp(t, 0.6f, 1.2f);
        }) { Stays = true, FadeIn = 0.05f, Events = [(0.3f, "Cheer")] },
    ];

    [Inject] private readonly Content _content = null!;

    private Puppet<Joint> _box = null!;

    /// <summary>Duration of the opening animation in seconds, after which the box is gone.</summary>
    public static float CollapseTime { get; } = Clips[1].Length;

    public void Open() => _box.Animator.SetTrigger("Collapse");

    /// <summary>Resets the box to its closed state.</summary>
    public void Close() => _box.Animator.SetTrigger("Idle");

    protected override void OnWake()
    {
        _box = Node.Add(new Puppet<Joint>(_content.Load<Model>("models/props/gift-box"), Clips)
            .Link(Joint.Stretch, "Figure", scale: new(-0.5f, 1, -0.5f)).Link(Joint.Shrink, "Figure", scale: -Vector3.One)
            .Link(Joint.Lean, "Figure", rotation: Vector3.UnitZ)
            .Link(Joint.LidUp, "Lid", offset: Vector3.UnitY).Link(Joint.LidTurn, "Lid", offset: new(1.2f, 0, 0), rotation: new(60, 200, -70)));
        Node.Add(new MomentEffects<Joint>(_box, height: 1.8f));
    }
}
