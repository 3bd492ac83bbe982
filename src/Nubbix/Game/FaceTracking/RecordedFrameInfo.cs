using System.Numerics;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.FaceTracking;

/// <summary>One frame of a recording: the pet's expression, head pose and clothes.</summary>
public sealed record RecordedFrameInfo(IReadOnlyDictionary<Layers, float> BlendShapes, Quaternion FaceRotation, Quaternion LeftEyeRotation, Quaternion RightEyeRotation)
{
    public CustomizationProfile Clothes { get; init; }
    public TimeSpan Timing { get; init; }

    /// <summary>1 while the player's face is tracked, falling to 0 as the pet returns to its idle look.</summary>
    public float Presence { get; init; }

    /// <summary>The feelers' spring offset relative to the head.</summary>
    public Vector3 Feelers { get; init; }
}
