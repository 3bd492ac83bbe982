using System.Numerics;

namespace Nubbix.Game.FaceTracking;

/// <summary>
/// What a face does: a camera, the mouse and a test all make one of these. Sides are the pet's own, for it is a mirror: who winks with
/// the eye at the screen's right sees the pet's left one wink. Angles are in degrees, the rest goes from 0 to 1.
/// </summary>
public readonly record struct FaceLook
{
    /// <summary>Towards the screen's left.</summary>
    public float Turn { get; init; }

    /// <summary>Downwards.</summary>
    public float Nod { get; init; }

    /// <summary>The head leans to the screen's left.</summary>
    public float Tilt { get; init; }

    /// <summary>Where the eyes look, in degrees towards the screen's left and up.</summary>
    public Vector2 Gaze { get; init; }

    /// <summary>-1 is a full frown.</summary>
    public float SmileLeft { get; init; }
    public float SmileRight { get; init; }

    public float JawOpen { get; init; }
    public float LidLeft { get; init; }
    public float LidRight { get; init; }

    /// <summary>Raised above 0, lowered to -1.</summary>
    public float BrowLeft { get; init; }
    public float BrowRight { get; init; }
}
