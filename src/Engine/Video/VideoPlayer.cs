namespace Engine;

/// Keeps the time of a video on the game's clock. Nothing decodes its frames yet.
public sealed class VideoPlayer : Component
{
    private VideoClip? _clip;

    /// A new clip waits at its beginning until somebody plays it.
    public VideoClip? Clip
    {
        get => _clip;
        set
        {
            if (_clip == value)
                return;
            _clip = value;
            (Position, IsPlaying) = (0, false);
        }
    }

    public bool IsPlaying { get; private set; }

    /// Seconds from the beginning of the clip.
    public double Position { get; set; }

    public void Play() => IsPlaying = Clip is not null;
    public void Pause() => IsPlaying = false;

    protected override void OnUpdate()
    {
        if (IsPlaying)
            Position += Clock.Delta;
    }
}
