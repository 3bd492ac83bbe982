namespace Engine;

/// <summary>A movement: what the pose is at each time. It adds its values to a pose at rest.</summary>
public sealed record AnimationClip<T>(string Name, float Length, Action<Pose<T>, float> At) where T : struct, Enum
{
    public bool Loops { get; init; }

    /// <summary>Its last pose stays until something else plays: a box that was opened stays open.</summary>
    public bool Stays { get; init; }

    /// <summary>Seconds in which the movement before gives way to this one.</summary>
    public float FadeIn { get; init; } = 0.25f;

    /// <summary>Moments that others hear of by name, for sounds and effects.</summary>
    public (float Time, string Name)[] Events { get; init; } = [];
}
