namespace Engine;

/// <summary>A group of sources whose loudness is set together.</summary>
internal sealed class AudioBus
{
    /// <summary>In decibels; this low is silence.</summary>
    private const float Lowest = -80;

    private volatile float _gain = 1;
    private float _level;

    public float Gain => _gain;

    public float Level
    {
        get => _level;
        set
        {
            _level = value;
            _gain = value <= Lowest ? 0 : MathF.Pow(10, value / 20);
        }
    }
}
