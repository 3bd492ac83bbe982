namespace Nubbix.Game.Friends;

/// <summary>
/// The animation channels of a friend. Rotations are in degrees and offsets in model units (a friend is about 2.5 high). For the rest, 1 is the full effect and a
/// negative value the opposite. Left is the friend's own left, which is right on the screen when it faces the player.
/// </summary>
public enum Joint
{
    // channels that move the whole figure, including the feet
    Hop, Aside, Stretch, Shrink, Spin, Roll, Sit,

    // the body relative to the feet; positive is left, forward or up
    Lean, Bow, Twist, Sway, Lift,

    // arms hang down at 0 degrees, point sideways at 90 and up at 180
    LeftArm, RightArm, LeftArmForth, RightArmForth,

    // the feet: 1 is a long step forward, or a fully raised foot
    LeftFootForth, RightFootForth, LeftFootUp, RightFootUp, LeftToes, RightToes,

    // the face; the Absent channel turns off automatic glances and blinks
    Lids, Wide, LookLeft, LookUp, Absent, MouthClosed, MouthRound, Frown,

    // the loose part: hat, leaf, quiff, petals or tail
    TopAside, TopForth, TopUp,
}
