using System.Numerics;

namespace Nubbix.Game.FaceTracking;

/// <summary>
/// A head pose and expression, from the camera, the mouse or a test. Left and right are the pet's own sides: a wink on the screen's right is its left eye. Angles
/// are in degrees; other values run from 0 to 1 unless noted. A lid at 1 is closed.
/// </summary>
public readonly record struct FaceLook
{
    /// <summary>Yaw, positive towards the screen's left.</summary>
    public float Turn { get; init; }

    /// <summary>Pitch, positive downwards.</summary>
    public float Nod { get; init; }

    /// <summary>Roll, positive when the head leans to the screen's left.</summary>
    public float Tilt { get; init; }

    /// <summary>Where the eyes look, in degrees towards the screen's left and up.</summary>
    public Vector2 Gaze { get; init; }

    /// <summary>From -1 (full frown) to 1 (full smile).</summary>
    public float SmileLeft { get; init; }
    public float SmileRight { get; init; }

    public float JawOpen { get; init; }
    public float LidLeft { get; init; }
    public float LidRight { get; init; }

    /// <summary>From -1 (lowered) to 1 (raised).</summary>
    public float BrowLeft { get; init; }
    public float BrowRight { get; init; }
}
