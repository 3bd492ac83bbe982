namespace Engine;

/// <summary>Mixes all playing sounds of one game. The game thread advances them on the game's clock, and the audio thread calls Mix; neither blocks the other.</summary>
public sealed class AudioMixer(Clock clock) : ITickable
{
    public const string Music = "musicVol";
    public const string Effects = "sfxVol";

    /// <summary>Maximum number of sounds mixed at once. Beyond that, those with the highest Priority value can't be heard until others end.</summary>
    private const int MaxVoices = 48;

    /// <summary>Upper estimate of how far the audio output lags behind the game, in seconds.</summary>
    private const double Latency = 0.5;

    private readonly Dictionary<string, AudioBus> _buses = new() { [Music] = new(), [Effects] = new() };

    // a restarted game sets its own clock here: the mixer survives the restart, to keep the audio device and the volume settings
    private Clock _clock = clock;

    // copy-on-write, so that the audio thread can iterate it without a lock
    private volatile Voice[] _voices = [];

    private volatile bool _isMuted;

    /// <summary>True while music or a non-looping sound plays, or may still be heard from the speakers. Ambient loops don't count.</summary>
    public bool IsSounding
    {
        get
        {
            foreach (var voice in _voices)
            {
                if (!voice.Loop || voice.Bus == Bus(Music) && voice.Volume > 0)
                    return true;
            }
            return false;
        }
    }

    /// <summary>Volume of a bus in dB; -80 is silence.</summary>
    public float this[string bus]
    {
        get => Bus(bus).Level;
        set => Bus(bus).Level = value;
    }

    /// <summary>Mutes the music and effects buses, so that only sounds on other buses are audible.</summary>
    public bool IsGameSilent
    {
        get => Bus(Effects).IsSilent;
        set => Bus(Music).IsSilent = Bus(Effects).IsSilent = value;
    }

    /// <summary>Makes all sounds inaudible, while they continue on the game's clock.</summary>
    internal bool IsMuted { set => _isMuted = value; }

    /// <summary>Fills the buffer with the next samples, as interleaved stereo at 44,100 Hz. Allocates nothing and takes no lock.</summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        if (_isMuted)
        {
            foreach (var voice in _voices)
                voice.Skip();
            return;
        }
        var mixed = 0;
        foreach (var voice in _voices)
        {
            if (voice.IsSilent)
                continue;
            if (++mixed > MaxVoices)
                break;
            voice.Mix(output);
        }
        foreach (ref var sample in output)
            sample = SoftClip(sample);
    }

    public void Tick()
    {
        var isAnyOver = false;
        foreach (var voice in _voices)
        {
            voice.Advance(_clock.Delta);
            isAnyOver |= IsOver(voice);
        }
        if (isAnyOver)
            _voices = [.. _voices.Where(voice => !IsOver(voice))];
    }

    internal void Follow(Clock clock) => _clock = clock;

    internal void Play(Voice voice, string bus)
    {
        voice.Bus = Bus(bus);
        _voices = [.. _voices.Append(voice).OrderBy(v => v.Priority)];
    }

    private AudioBus Bus(string name)
    {
        if (!_buses.TryGetValue(name, out var bus))
            _buses[name] = bus = new AudioBus();
        return bus;
    }

    private static bool IsOver(Voice voice) => voice.SinceEnd > Latency;

    /// <summary>Compresses peaks above 0.8 of full scale smoothly instead of clipping them.</summary>
    private static float SoftClip(float sample)
    {
        const float knee = 0.8f;
        var loudness = MathF.Abs(sample);
        return loudness <= knee ? sample : MathF.CopySign(knee + (1 - knee) * MathF.Tanh((loudness - knee) / (1 - knee)), sample);
    }
}
