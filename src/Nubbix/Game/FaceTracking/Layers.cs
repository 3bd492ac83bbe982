namespace Nubbix.Game.FaceTracking;

/// <summary>
/// The blend shapes that the game tracks. The values have gaps because they are indices into a larger set of facial blend shapes, most of which the game doesn't
/// use.
/// </summary>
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
