namespace Engine;

/// <summary>Where a host's time comes from: the computer's clocks, or a test's own.</summary>
public interface ITimeSource
{
    /// <summary>Real time since the start, the computer's sleep included.</summary>
    TimeSpan SinceStart { get; }
    DateTimeOffset UtcNow { get; }
}

/// <summary>The clocks of one game. Frame time advances once per frame and is never scaled; the others run on between frames.</summary>
public sealed class Clock(ITimeSource source)
{
    public const float FixedStep = 0.02f;

    /// <summary>A hitch moves the game by this much at most, so that nothing jumps.</summary>
    public const float LongestFrame = 0.25f;

    private const float SmoothFrame = 0.04f;

    private float _pace;

    public long Frame { get; private set; }

    /// <summary>Seconds of frame time since the start.</summary>
    public double Time { get; private set; }

    /// <summary>Seconds since the previous frame.</summary>
    public float Delta { get; private set; }

    /// <summary>How far this frame lies between the last fixed step (0) and the next one (1). What moves in steps is shown between its last two places, or some pictures would stand still.</summary>
    public float StepPart { get; internal set; }

    /// <summary>False where pictures come so slowly that a moving camera only makes them slower.</summary>
    public bool IsSmooth => _pace < SmoothFrame;

    public TimeSpan SinceStart => source.SinceStart;
    public DateTimeOffset UtcNow => source.UtcNow;

    internal void Advance(float seconds)
    {
        Delta = Math.Max(0, seconds);
        _pace += (Delta - _pace) / 10;
        Time += Delta;
        Frame++;
    }
}
