namespace Engine;

/// <summary>A group of sources whose loudness is set together.</summary>
internal sealed class AudioBus
{
    /// <summary>In decibels; this low is silence.</summary>
    private const float Lowest = -80;

    private volatile float _gain = 1;

    // written by the game, read by the device
    private volatile bool _isSilent;

    public float Gain => _isSilent ? 0 : _gain;

    /// <summary>For a while, whatever its level is.</summary>
    public bool IsSilent { get => _isSilent; set => _isSilent = value; }

    public float Level
    {
        get;
        set
        {
            field = value;
            _gain = value <= Lowest ? 0 : MathF.Pow(10, value / 20);
        }
    }
}
