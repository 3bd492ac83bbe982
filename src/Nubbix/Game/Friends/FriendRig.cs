using System.Numerics;
using static Nubbix.Game.Friends.Joint;

namespace Nubbix.Game.Friends;

/// <summary>Links the joints to the parts of a friend's model. All ten friends share this rig; parts that a model lacks are skipped.</summary>
internal static class FriendRig
{
    /// <summary>Rotation of a fully closed eyelid, in degrees.</summary>
    private const float ShutLid = 134;

    /// <summary>The face parts, which cast no shadow.</summary>
    private static readonly string[] Face = ["LeftEye", "RightEye", "Lids", "Mouth", "LeftBrow", "RightBrow"];

    public static Puppet<Joint> Hang(Model model, Animator<Joint> animator)
    {
        var puppet = new Puppet<Joint>(model, animator);
        HangArms(puppet.Figure);
        foreach (var part in Face)
            puppet.Figure.Find(part)?.Get<MeshRenderer>()?.CastsShadow = false;
        var seat = SeatHeight(puppet.Figure);

        puppet.Link(Hop, "Figure", offset: Vector3.UnitY).Link(Aside, "Figure", offset: -Vector3.UnitX)
            .Link(Roll, "Figure", rotation: -Vector3.UnitZ).Link(Spin, "Figure", rotation: -Vector3.UnitY)
            .Link(Stretch, "Figure", scale: new(-0.5f, 1, -0.5f)).Link(Shrink, "Figure", scale: -Vector3.One)
            .Link(Sit, "Figure", offset: new(0, -seat, 0));

        puppet.Link(Lean, "Body", rotation: Vector3.UnitZ).Link(Bow, "Body", rotation: Vector3.UnitX).Link(Twist, "Body", rotation: -Vector3.UnitY)
            .Link(Sway, "Body", offset: -Vector3.UnitX).Link(Lift, "Body", offset: Vector3.UnitY);

        puppet.Link(LeftArm, "LeftArm", rotation: -Vector3.UnitZ).Link(LeftArmForth, "LeftArm", rotation: -Vector3.UnitX)
            .Link(RightArm, "RightArm", rotation: Vector3.UnitZ).Link(RightArmForth, "RightArm", rotation: -Vector3.UnitX);

        puppet.Link(Lids, "Lids", rotation: new(ShutLid, 0, 0))
            .Link(MouthClosed, "Mouth", "MouthClosed").Link(MouthRound, "Mouth", "MouthRound").Link(Frown, "Mouth", "Frown")
            .Link(Frown, "LeftBrow", rotation: new(0, 0, -22)).Link(Frown, "RightBrow", rotation: new(0, 0, 22));
        foreach (var side in Sides)
        {
            puppet.Link(Wide, side + "Brow", offset: new(0, 0.1f, 0)).Link(Wide, side + "Eye", scale: new(0.16f))
                .Link(LookLeft, side + "Eye", rotation: new(0, -24, 0)).Link(LookUp, side + "Eye", rotation: new(-15, 0, 0));
        }

        puppet.Link(TopAside, "Top", rotation: Vector3.UnitZ).Link(TopForth, "Top", rotation: Vector3.UnitX)
            .Link(TopAside, "Hat", rotation: Vector3.UnitZ).Link(TopForth, "Hat", rotation: Vector3.UnitX).Link(TopUp, "Hat", offset: Vector3.UnitY)
            .Link(TopAside, "Tail", rotation: Vector3.UnitY).Link(TopUp, "Tail", rotation: new(0, 0, 60));

        LinkFoot(puppet, "Left", outward: -1, seat, LeftFootForth, LeftFootUp, LeftToes);
        LinkFoot(puppet, "Right", outward: 1, seat, RightFootForth, RightFootUp, RightToes);
        return puppet;
    }

    private static readonly string[] Sides = ["Left", "Right"];

    /// <summary>Links one side's feet, legs or tentacles: feet slide and lift, legs rotate at the hip and shorten, tentacles bend and squash.</summary>
    private static void LinkFoot(Puppet<Joint> puppet, string side, int outward, float seat, Joint forth, Joint up, Joint toes)
    {
        puppet.Link(forth, side + "Foot", offset: new(0, 0, 0.3f)).Link(up, side + "Foot", offset: new(0, 0.3f, 0)).Link(toes, side + "Foot", rotation: -Vector3.UnitX)
            .Link(Sit, side + "Foot", offset: new(0, seat, 0.22f), rotation: new(-48, 0, 0));
        puppet.Link(forth, side + "Leg", rotation: new(-34, 0, 0)).Link(up, side + "Leg", scale: new(0, -0.3f, 0)).Link(Sit, side + "Leg", rotation: new(-84, 20 * outward, 0));
        puppet.Link(forth, side + "Tentacles", rotation: new(-16, 0, 0)).Link(up, side + "Tentacles", scale: new(0.08f, -0.35f, 0.08f))
            .Link(Sit, side + "Tentacles", scale: new(0.2f, -0.4f, 0.2f));
    }

    /// <summary>Rotates the arms to hang straight down, so that an arm angle means the same on every model.</summary>
    private static void HangArms(Node figure)
    {
        foreach (var side in Sides)
        {
            if (figure.Find(side + "Arm") is not { } arm)
                continue;
            var hand = arm.Get<MeshRenderer>()!.Mesh!.Positions.Aggregate(Vector3.Zero, (sum, point) => sum + point);
            arm.Angles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(-hand.X, -hand.Y)));
        }
    }

    /// <summary>Returns how far the body drops when sitting, in model units. A friend with tentacles drops half as far, because its body rests on them.</summary>
    private static float SeatHeight(Node figure)
    {
        var body = figure.Find("Body")!;
        var height = body.Position.Y + body.Get<MeshRenderer>()!.Mesh!.Positions.Min(point => point.Y) - 0.03f;
        return figure.Find("LeftTentacles") is null ? height : height / 2;
    }
}
