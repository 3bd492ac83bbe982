/*
 * Tests how a puppet's clips reach the parts of its model. Clips write values for joints, and
 * links turn each value into an offset, a rotation or a morph weight of a part. The tests trigger
 * clips by name, let a test host advance time and then inspect the nodes of the built figure.
 */
using System.Numerics;

namespace Engine.Tests.Animation;

public class PuppetTests
{
    private enum Joint { Hop, Lid, Glad }

    private static readonly Model Chest = new([
        new ModelPart("Box")
        {
            Position = new(0, 1, 0),
            Mesh = new Mesh { Positions = new Vector3[3], Normals = new Vector3[3], Indices = [0, 1, 2], Morphs = [new("Sad", new Vector3[3]), new("Smile", new Vector3[3])] },
            Children = [new ModelPart("Lid") { Position = new(0, 1, 0) }],
        },
    ]);

    /// <summary>
    /// The three clips cover the ways to end: Idle loops, Hop fades out after 0.5 seconds, and Open
    /// stays at its last pose. Without a fade-in, Hop and Open apply in full from their start.
    /// </summary>
    private readonly Puppet<Joint> _chest = new Puppet<Joint>(Chest,
        new("Idle", 1, (pose, _) => pose[Joint.Glad] = 0.25f) { Loops = true },
        new("Hop", 0.5f, (pose, t) => pose[Joint.Hop] = t < 0.5f ? 1 : 0) { FadeIn = 0 },
        new("Open", 0.4f, (pose, t) => pose[Joint.Lid] = t / 0.4f) { FadeIn = 0, Stays = true, Events = [(0.4f, "Opened")] })
        .Link(Joint.Hop, "Box", offset: Vector3.UnitY)
        .Link(Joint.Lid, "Lid", rotation: new(-90, 0, 0))
        .Link(Joint.Lid, "Ribbon", rotation: new(-90, 0, 0)) // the model has no such part, so this link is ignored
        .Link(Joint.Glad, "Box", morph: "Smile");

    private Node Box => _chest.Figure.Find("Box")!;
    /// <summary>
    /// The direction of the lid's up axis, which compares rotations without depending on the
    /// quaternion's sign.
    /// </summary>
    private Vector3 LidsUp => Vector3.Transform(Vector3.UnitY, _chest.Figure.Find("Lid")!.Rotation);

    [Fact]
    public void A_triggered_clip_moves_the_linked_parts_then_fades_out_or_holds_its_last_pose()
    {
        Scene scene = null!;
        using var host = TestScene.Play(s => (scene = s).Root.Add(new Node("Chest", _chest)));
        // The weights follow the order of the mesh's morphs: Sad has no link and stays 0, Smile
        // gets Idle's 0.25.
        Assert.Equal([0, 0.25f], Box.Get<MeshRenderer>()!.Weights);

        _chest.Animator.SetTrigger("Hop");
        host.Run(0.2);
        // Hop's value is 1 here, so the offset (0, 1, 0) is added to the box's rest position (0,
        // 1, 0).
        Assert.Equal(new Vector3(0, 2, 0), Box.Position);
        host.Run(1);
        Assert.Equal(new Vector3(0, 1, 0), Box.Position);

        var opened = 0;
        _chest.Animator.Reached += _ => opened++;
        _chest.Animator.SetTrigger("Open");
        host.Run(0.2);
        var half = LidsUp;
        // The lid is caught halfway, and a paused scene must not move it, although the host keeps
        // running.
        scene.TimeScale.Pause(this);
        host.Run(1);
        Assert.Equal(half, LidsUp);
        scene.TimeScale.Resume(this);
        host.Run(3);
        // A turn of -90 degrees about x takes +y to -z.
        Assert.Equal(0, Vector3.Distance(LidsUp, -Vector3.UnitZ), 0.001f);
        // The clip holds its end for seconds, yet its event at 0.4 must be reported once.
        Assert.Equal(1, opened);

        _chest.Animator.SetTrigger("Idle");
        host.Run(1);
        Assert.Equal(0, Vector3.Distance(LidsUp, Vector3.UnitY), 0.001f);
    }

    [Fact]
    public void An_animated_puppet_allocates_almost_nothing()
    {
        using var host = TestScene.Play(scene => scene.Root.Add(new Node("Chest", _chest)));
        // Both clips play before the measurement, so their first-use costs aren't counted.
        host.Run(1);
        _chest.Animator.SetTrigger("Hop");
        host.Run(1);
        Assert.InRange(Allocations.Of(60, () => host.Step()).Average(), 0, 256);
    }
}
