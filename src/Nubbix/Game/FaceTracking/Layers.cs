namespace Nubbix.Game.FaceTracking;

/// <summary>The tracked blend shapes, each with a weight from 0 to 1. The values are indices in the full blend shape list, most of which is unused.</summary>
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
