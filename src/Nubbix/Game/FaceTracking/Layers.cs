namespace Nubbix.Game.FaceTracking;

/// <summary>What the player's face moves in the pet's, each from 0 to 1. Numbered as in the whole list of such moves, of which these are followed.</summary>
public enum Layers
{
    BrowsDownLeft = 1,
    BrowsDownRight = 2,
    BrowsUpLeft = 3,
    BrowsUpRight = 4,
    BrowsUp = 5,
    JawOpen = 7,
    EyeClosedRight = 11,
    EyeClosedLeft = 12,
    MouthFrownRight = 24,
    MouthFrownLeft = 25,
    MouthSmileRight = 38,
    MouthSmileLeft = 39,
}
