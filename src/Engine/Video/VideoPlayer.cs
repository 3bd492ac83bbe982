namespace Engine;

/// <summary>Keeps the time of a video on the game's clock. Nothing decodes its frames yet.</summary>
public sealed class VideoPlayer : Component
{
    /// <summary>A new clip waits at its beginning until somebody plays it.</summary>
    public VideoClip? Clip
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            (Position, IsPlaying) = (0, false);
        }
    }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds from the beginning of the clip.</summary>
    public double Position { get; set; }

    public void Play() => IsPlaying = Clip is not null;
    public void Pause() => IsPlaying = false;

    protected override void OnUpdate()
    {
        if (IsPlaying)
            Position += Clock.Delta;
    }
}
