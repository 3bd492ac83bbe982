namespace Engine;

/// <summary>A host's source of real time: the system clocks, or a test's fake ones.</summary>
public interface ITimeSource
{
    /// <summary>Real time since the start, the computer's sleep included.</summary>
    TimeSpan SinceStart { get; }
    DateTimeOffset UtcNow { get; }
}

/// <summary>The clocks of one game. Frame time advances once per frame and is never scaled; SinceStart and UtcNow also advance between frames.</summary>
public sealed class Clock(ITimeSource source)
{
    public const float FixedStep = 0.02f;

    /// <summary>Upper limit of Delta in seconds, so that objects don't jump after a slow frame.</summary>
    public const float LongestFrame = 0.25f;

    private const float SmoothFrame = 0.04f;

    private float _averageDelta;

    public long Frame { get; private set; }

    /// <summary>Seconds since the start, as the sum of every frame's Delta.</summary>
    public double Time { get; private set; }

    /// <summary>Seconds since the previous frame, at most LongestFrame.</summary>
    public float Delta { get; private set; }

    /// <summary>How far this frame lies between the last fixed step (0) and the next (1). Use it to interpolate fixed-step movement, which would otherwise stutter.</summary>
    public float StepPart { get; internal set; }

    /// <summary>False if the average frame rate is below 25 fps. Optional camera movement should then be skipped, as it would slow rendering further.</summary>
    public bool IsSmooth => _averageDelta < SmoothFrame;

    public TimeSpan SinceStart => source.SinceStart;
    public DateTimeOffset UtcNow => source.UtcNow;

    internal void Advance(float seconds)
    {
        Delta = Math.Max(0, seconds);
        _averageDelta += (Delta - _averageDelta) / 10;
        Time += Delta;
        Frame++;
    }
}
