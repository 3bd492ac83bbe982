namespace Nubbix.Game.Vivarok.View;

/// <summary>The pet's animation parameters. Left and right are the pet's own; 1 is the largest value that looks natural.</summary>
public enum Dial
{
    // morph targets of the skin, named as in the model
    Smile, Frown, MouthClosed, MouthOpen, MouthWide, MouthRound, MouthLeft, MouthRight,
    CheeksUp, CheeksPuff, LeftCheekFull, BellyOut, BellyIn,
    Squash, Stretch, LeanLeft, LeanRight, LeanForward, LeanBack, TwistLeft, TwistRight, Slump, Shiver,
    FeelersDown, FeelersUp, FeelersBack, FeelersForward, LeftFeelerDown, RightFeelerDown,
    ArmsUp, ArmsDown, ArmsBelly, ArmsForward, ArmsCrossed, LeftArmUp, RightArmUp, LeftPawAtFeeler, LeftFootUp, RightFootUp,

    // lids: 0 is wide open, 1 is shut; the lower lids rise in a smile
    Lids, LeftLid, RightLid, LowerLids,

    // brows: positive raises, negative lowers; BrowsWorried is worried if positive, angry if negative
    Brows, LeftBrow, RightBrow, BrowsWorried,

    // eye direction added to the gaze, towards the screen's right and up; Squint crosses the eyes
    LookX, LookY, Squint,
    // how much the eyes and head ignore the gaze target, from 0 to 1
    Absent,

    // positive widens the pupils, negative narrows them
    Pupils,

    Tongue,
    // the whole pet's height above the ground in world units, and its sideways tilt in degrees
    Hop, Roll,
}
