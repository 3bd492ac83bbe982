namespace Engine;

/// <summary>A group of audio sources that share one volume setting.</summary>
internal sealed class AudioBus
{
    /// <summary>Level in dB at or below which the bus is silent.</summary>
    private const float Lowest = -80;

    // written by the game thread, read by the audio thread
    private volatile float _gain = 1;
    private volatile bool _isSilent;

    public float Gain => _isSilent ? 0 : _gain;

    /// <summary>Mutes the bus without changing its level.</summary>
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
