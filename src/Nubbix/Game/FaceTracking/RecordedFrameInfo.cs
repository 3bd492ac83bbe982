using System.Numerics;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.FaceTracking;

/// <summary>One moment of a film: how the pet held its face, and what it wore.</summary>
public sealed record RecordedFrameInfo(IReadOnlyDictionary<Layers, float> BlendShapes, Quaternion FaceRotation, Quaternion LeftEyeRotation, Quaternion RightEyeRotation)
{
    public CustomizationProfile Clothes { get; init; }
    public TimeSpan Timing { get; init; }

    /// <summary>How far its feelers were behind its head.</summary>
    public Vector3 Feelers { get; init; }
}
