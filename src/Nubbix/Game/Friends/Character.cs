namespace Nubbix.Game.Friends;

/// <summary>Parameters that give the shared animations one friend's own style.</summary>
public sealed record Character(string Name)
{
    /// <summary>Animation speed multiplier. Dances ignore it and follow the music.</summary>
    public float Tempo { get; init; } = 1;

    /// <summary>Pitch multiplier of the friend's voice.</summary>
    public float Voice { get; init; } = 1;

    /// <summary>Jump height multiplier, from 0.6 (heavy) to 1.4 (light).</summary>
    public float Lightness { get; init; } = 1;

    /// <summary>Squash and stretch multiplier: low for a block, high for jelly.</summary>
    public float Softness { get; init; } = 1;

    /// <summary>Multiplier for leaning and swaying sideways.</summary>
    public float Swing { get; init; } = 1;

    /// <summary>Outward angle of the hanging arms, in degrees.</summary>
    public float ArmsOut { get; init; }

    /// <summary>Maximum angle of a raised arm, in degrees. A round body would hide a fully upright arm.</summary>
    public float HighestArm { get; init; } = 148;

    /// <summary>Whether the friend does a somersault in every jump.</summary>
    public bool IsTumbler { get; init; }

    /// <summary>Minimum eyelid closure while awake, from 0 to 1.</summary>
    public float Drowsiness { get; init; }

    /// <summary>Multiplier for the secondary motion of the hat, leaf or tail.</summary>
    public float Looseness { get; init; } = 1;

    /// <summary>Callback that adjusts the pose every frame, on top of any clip. It receives the time in seconds.</summary>
    public Action<Pose<Joint>, float>? Always { get; init; }

    /// <summary>The friend's typical idle gesture, a clip that plays at random intervals.</summary>
    public required AnimationClip<Joint> Habit { get; init; }
}
