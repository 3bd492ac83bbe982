namespace Engine;

/// <summary>Plays a video on the game's clock. It decodes only films recorded by the game; for other clips it just tracks the position.</summary>
public sealed class VideoPlayer : Component
{
    private int _shown;
    private AudioSource? _voice;

    /// <summary>Raised when the film has ended and was rewound.</summary>
    public event Action? Ended;

    /// <summary>The video to play. Setting a new one stops playback and rewinds.</summary>
    public VideoClip? Clip
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            (Position, IsPlaying, _shown) = (0, false, -1);
            Texture = value?.Film is { } film ? new Texture(film.Width, film.Height, new byte[film.Width * film.Height * 4]) : null;
            Show();
        }
    }

    /// <summary>The current video frame; null if the clip can't be decoded.</summary>
    public Texture? Texture { get; private set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds from the beginning of the clip.</summary>
    public double Position { get; set; }

    public void Play()
    {
        IsPlaying = Clip is not null;
        if (Clip?.Film?.Sound is not { } sound)
            return;
        _voice ??= Node.Add(new AudioSource());
        _voice.Clip = sound;
        _voice.Play(Position);
    }

    public void Pause()
    {
        IsPlaying = false;
        _voice?.Stop();
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying)
            return;
        Position += Clock.Delta;
        if (Clip?.Film is { } film && Position >= film.Length)
        {
            Pause();
            Position = 0;
            Ended?.Invoke();
        }
        Show();
    }

    private void Show()
    {
        if (Clip?.Film is not { } film || film.PictureAt(Position) is var picture && picture == _shown)
            return;
        _shown = picture;
        film.Read(picture, Texture!.Pixels);
        Texture.Refresh();
    }
}
