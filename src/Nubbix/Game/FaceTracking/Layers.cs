namespace Nubbix.Game.FaceTracking;

/// <summary>The tracked blend shapes. Each enum value is the shape's index in the full list of facial blend shapes, most of which are unused.</summary>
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
