namespace Engine;

/// <summary>An animation, defined as a function that adds its values at a given time to the rest pose. Times are in seconds.</summary>
public sealed record AnimationClip<T>(string Name, float Length, Action<Pose<T>, float> At) where T : struct, Enum
{
    public bool Loops { get; init; }

    /// <summary>If true, the last pose is held until another clip plays, for example to keep a lid open.</summary>
    public bool Stays { get; init; }

    /// <summary>Duration of the cross-fade from the previous clip, in seconds.</summary>
    public float FadeIn { get; init; } = 0.25f;

    /// <summary>Named events at times in seconds, for triggering sounds and effects.</summary>
    public (float Time, string Name)[] Events { get; init; } = [];
}
