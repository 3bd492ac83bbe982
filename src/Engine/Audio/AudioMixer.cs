namespace Engine;

/// <summary>
/// Everything that plays in one game. The game moves it on its clock; a sound device calls Mix from its own thread,
/// and neither ever waits for the other.
/// </summary>
public sealed class AudioMixer(Clock clock) : ITickable
{
    public const string Music = "musicVol";
    public const string Effects = "sfxVol";

    /// <summary>Beyond these, the ones with the highest priority numbers aren't heard.</summary>
    private const int MostVoices = 48;

    /// <summary>The device runs behind the game by about this much, in seconds.</summary>
    private const double Latency = 0.5;

    private readonly Dictionary<string, AudioBus> _buses = new() { [Music] = new(), [Effects] = new() };

    // it outlives its game: the device goes on, and the player's loudness with it
    private Clock _clock = clock;

    // replaced whole at every change, so that the device can walk it meanwhile
    private volatile Voice[] _voices = [];

    /// <summary>Something is heard that comes and goes, unlike music and a steady hum.</summary>
    public bool IsSounding
    {
        get
        {
            foreach (var voice in _voices)
            {
                if (!voice.Loop)
                    return true;
            }
            return false;
        }
    }

    /// <summary>Loudness of a bus in decibels; -80 is silence.</summary>
    public float this[string bus]
    {
        get => Bus(bus).Level;
        set => Bus(bus).Level = value;
    }

    /// <summary>Music and effects rest while somebody plays his own sounds, on another bus.</summary>
    public bool IsGameSilent
    {
        get => Bus(Effects).IsSilent;
        set => Bus(Music).IsSilent = Bus(Effects).IsSilent = value;
    }

    /// <summary>The next moments of everything, as interleaved stereo at 44,100 Hz. Allocates nothing and takes no lock.</summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        var voices = _voices;
        for (var i = 0; i < voices.Length && i < MostVoices; i++)
            voices[i].Mix(output);
        foreach (ref var sample in output)
            sample = Soften(sample);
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

    private static bool IsOver(Voice voice) => voice.HasEnded && (voice.IsSilent || voice.SinceEnd > Latency);

    /// <summary>Bends what is too loud instead of cutting it off.</summary>
    private static float Soften(float sample)
    {
        const float straight = 0.8f;
        var loudness = MathF.Abs(sample);
        return loudness <= straight ? sample : MathF.CopySign(straight + (1 - straight) * MathF.Tanh((loudness - straight) / (1 - straight)), sample);
    }
}
