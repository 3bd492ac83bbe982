namespace Engine;

/// <summary>Plays a clip on the game's clock: position, end and last samples are the same with and without a sound device.</summary>
public sealed class AudioSource : Component
{
    [Inject] private readonly Content _content = null!;

    private Voice? _voice;
    private float _stray = 1;
    private double _paused;

    /// <summary>A new one begins at its beginning.</summary>
    public AudioClip? Clip
    {
        get;
        set => (field, _paused) = (value, 0);
    }

    /// <summary>The clip's name in the content, such as "sounds/ui/tap". It is loaded and released with the source.</summary>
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

    /// <summary>Speed of the clip; 0 holds it where it is.</summary>
    public float Pitch
    {
        get;
        set
        {
            field = Math.Max(0, value);
            _voice?.Pitch = field * _stray;
        }
    } = 1;

    /// <summary>How far the pitch strays from one playing to the next, so that a repeated sound doesn't rattle.</summary>
    public float PitchSpread { get; set; }

    /// <summary>The lowest numbers are heard first when too much plays at once.</summary>
    public int Priority { get; set; } = 128;

    /// <summary>The mixer's parameter that turns this source down.</summary>
    public string Bus { get; set; } = AudioMixer.Effects;

    public bool IsPlaying => _voice is { HasEnded: false };

    /// <summary>Seconds from the beginning of the clip.</summary>
    public double Position => _voice?.Position ?? 0;

    /// <summary>From the beginning, or from a later second.</summary>
    public void Play(double from = 0)
    {
        Stop();
        if (Clip is null || !IsRunning)
            return;
        _stray = 1 + PitchSpread * (Container.Resolve<Random>().NextSingle() * 2 - 1);
        _voice = new Voice(Clip, Math.Max(0, from)) { Loop = Loop, Volume = Volume, Pitch = Pitch * _stray, Priority = Priority };
        Container.Resolve<AudioMixer>().Play(_voice, Bus);
    }

    public void Stop()
    {
        _voice?.Stop();
        _voice = null;
    }

    /// <summary>Stops, for a tune that goes on later: whoever only ever heard its beginning would soon be tired of it.</summary>
    public void Pause()
    {
        if (IsPlaying)
            _paused = Position;
        Stop();
    }

    /// <summary>From where it was paused, or from the beginning.</summary>
    public void Resume()
    {
        if (!IsPlaying)
            Play(_paused);
    }

    /// <summary>The last samples of the first channel up to now, as loud as the source plays them; silence when it doesn't.</summary>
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
