namespace Nubbix.Game.Friends;

/// <summary>What makes a movement that all friends share look like this one's own.</summary>
public sealed record Character(string Name)
{
    /// <summary>How quickly it does things. Dances keep to the music.</summary>
    public float Tempo { get; init; } = 1;

    /// <summary>How high its voice is.</summary>
    public float Voice { get; init; } = 1;

    /// <summary>How high it jumps, from a heavy 0.6 to a light 1.4.</summary>
    public float Lightness { get; init; } = 1;

    /// <summary>How far it squashes and stretches: a block hardly, jelly a lot.</summary>
    public float Softness { get; init; } = 1;

    /// <summary>How far it swings from side to side.</summary>
    public float Swing { get; init; } = 1;

    /// <summary>How far its hanging arms stand off, in degrees.</summary>
    public float ArmsOut { get; init; }

    /// <summary>Where a raised arm ends, in degrees: beside a round body an upright one can't be seen.</summary>
    public float HighestArm { get; init; } = 148;

    /// <summary>Turns over once in every jump.</summary>
    public bool IsTumbler { get; init; }

    /// <summary>How far the lids hang even when it is awake.</summary>
    public float Drowsiness { get; init; }

    /// <summary>How much its hat, leaf or tail swings after the rest has stopped.</summary>
    public float Looseness { get; init; } = 1;

    /// <summary>What never stops, whatever else it does.</summary>
    public Action<Pose<Joint>, float>? Always { get; init; }

    /// <summary>What it does for itself now and then while nothing happens.</summary>
    public required AnimationClip<Joint> Habit { get; init; }
}
