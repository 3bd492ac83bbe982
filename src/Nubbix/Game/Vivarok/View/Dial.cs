namespace Nubbix.Game.Vivarok.View;

/// <summary>Every way in which the pet can be posed. Left and right are its own; 1 is all that looks natural.</summary>
public enum Dial
{
    // shapes of the skin, named as in the model
    Smile, Frown, MouthClosed, MouthOpen, MouthWide, MouthRound, MouthLeft, MouthRight,
    CheeksUp, CheeksPuff, LeftCheekFull, BellyOut, BellyIn,
    Squash, Stretch, LeanLeft, LeanRight, LeanForward, LeanBack, TwistLeft, TwistRight, Slump, Shiver,
    FeelersDown, FeelersUp, FeelersBack, FeelersForward, LeftFeelerDown, RightFeelerDown,
    ArmsUp, ArmsDown, ArmsBelly, ArmsForward, ArmsCrossed, LeftArmUp, RightArmUp, LeftPawAtFeeler, LeftFootUp, RightFootUp,

    // lids: 0 as awake as can be, 1 shut; the lower ones rise when it smiles
    Lids, LeftLid, RightLid, LowerLids,

    // brows: raised above 0, lowered below; worried above 0, cross below
    Brows, LeftBrow, RightBrow, BrowsWorried,

    // where the eyes point besides the gaze, towards the screen's right and up; Squint turns them to the nose
    LookX, LookY, Squint,
    // how little the eyes follow the gaze
    Absent,

    // wide with longing above 0, small with fright below
    Pupils,

    Tongue,
    // the whole pet leaves the ground, in units, and tilts, in degrees
    Hop, Roll,
}
