using System.Numerics;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.FaceTracking;

/// <summary>One frame of a recording: the pet's expression, head pose and clothes.</summary>
public sealed record RecordedFrameInfo(IReadOnlyDictionary<Layers, float> BlendShapes, Quaternion FaceRotation, Quaternion LeftEyeRotation, Quaternion RightEyeRotation)
{
    public CustomizationProfile Clothes { get; init; }
    public TimeSpan Timing { get; init; }

    /// <summary>The feelers' spring offset relative to the head.</summary>
    public Vector3 Feelers { get; init; }
}
