namespace Engine;

/// <summary>Plays a clip on the game's clock, so its position, the moment it ends and the samples it reports don't depend on whether there is an audio device.</summary>
public sealed class AudioSource : Component
{
    [Inject] private readonly Content _content = null!;

    private Voice? _voice;
    private float _pitchFactor = 1;
    private double _paused;

    /// <summary>The clip to play. Setting it discards the position remembered by a pause.</summary>
    public AudioClip? Clip
    {
        get;
        set => (field, _paused) = (value, 0);
    }

    /// <summary>The clip's asset name, such as "sounds/ui/tap". The clip is loaded and released together with this component.</summary>
    public string? Sound { get; init; }

    public bool Loop
    {
        get;
        set
        {
            field = value;
            _voice?.Loop = value;
        }
    }

    public float Volume
    {
        get;
        set
        {
            field = Math.Max(0, value);
            _voice?.Volume = field;
        }
    } = 1;

    /// <summary>Playback speed multiplier; 0 holds the current position.</summary>
    public float Pitch
    {
        get;
        set
        {
            field = Math.Max(0, value);
            _voice?.Pitch = field * _pitchFactor;
        }
    } = 1;

    /// <summary>Maximum random pitch deviation per playback (0.1 is 10% either way), so that repeated sounds vary.</summary>
    public float PitchSpread { get; set; }

    /// <summary>When too many sounds play at once, those with the highest Priority value can't be heard.</summary>
    public int Priority { get; set; } = 128;

    /// <summary>Name of the mixer bus that controls this source's volume.</summary>
    public string Bus { get; set; } = AudioMixer.Effects;

    /// <summary>Lets the previous playback of a short sound end by itself when the next one starts, instead of cutting it off.</summary>
    public bool Overlaps { get; init; }

    public bool IsPlaying => _voice is { HasEnded: false };

    /// <summary>Seconds from the beginning of the clip.</summary>
    public double Position => _voice?.Position ?? 0;

    /// <summary>Starts playback at the given position in seconds.</summary>
    public void Play(double from = 0)
    {
        if (!Overlaps)
            Stop();
        if (Clip is null || !IsRunning)
            return;
        _pitchFactor = 1 + PitchSpread * (Container.Resolve<Random>().NextSingle() * 2 - 1);
        _voice = new Voice(Clip, Math.Max(0, from)) { Loop = Loop, Volume = Volume, Pitch = Pitch * _pitchFactor, Priority = Priority };
        Container.Resolve<AudioMixer>().Play(_voice, Bus);
    }

    public void Stop()
    {
        _voice?.Stop();
        _voice = null;
    }

    /// <summary>Stops and remembers the position, so that music can resume instead of repeating its opening.</summary>
    public void Pause()
    {
        if (IsPlaying)
            _paused = Position;
        Stop();
    }

    /// <summary>Plays from the paused position, or from the beginning if there is none.</summary>
    public void Resume()
    {
        if (!IsPlaying)
            Play(_paused);
    }

    /// <summary>Copies the most recent samples of the first channel, scaled by the volume. Writes silence if nothing is playing.</summary>
    public void ReadOutput(Span<float> samples)
    {
        if (IsPlaying)
            _voice!.Read(samples);
        else
            samples.Clear();
    }

    protected override void OnWake()
    {
        if (Sound is not null)
            Clip = _content.Load<AudioClip>(Sound);
    }

    protected override void OnDisable() => Stop();

    protected override void OnDestroy()
    {
        if (Sound is not null)
            _content.Release<AudioClip>(Sound);
    }
}
