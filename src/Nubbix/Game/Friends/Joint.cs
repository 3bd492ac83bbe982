namespace Nubbix.Game.Friends;

/// <summary>
/// All ways in which a friend can be posed. Turns are degrees, ways are units (a friend is about 2.5 high), the rest goes
/// from 0 to 1. Left is the friend's own left, which is right on the screen when it faces the player.
/// </summary>
public enum Joint
{
    // the whole friend
    Hop, Aside, Stretch, Shrink, Spin, Roll, Sit,

    // the body over its feet: to the left, forward, up
    Lean, Bow, Twist, Sway, Lift,

    // arms hang at 0, point aside at 90 and up at 180
    LeftArm, RightArm, LeftArmForth, RightArmForth,

    // 1 is a long step forward, or a foot drawn up
    LeftFootForth, RightFootForth, LeftFootUp, RightFootUp, LeftToes, RightToes,

    // the face; absent eyes follow nothing and don't blink
    Lids, Wide, LookLeft, LookUp, Absent, MouthClosed, MouthRound, Frown,

    // hat, leaf, quiff, petals or tail
    TopAside, TopForth, TopUp,
}
