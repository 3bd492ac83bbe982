namespace Workshop.Sounds;

/// <summary>A sound's category, which sets its target loudness.</summary>
public enum SoundKind
{
    Music,
    Lullaby,
    Voice,
    Jingle,
    Effect,
    Interface,
    Texture,

    /// <summary>A very quiet sound that loops for minutes under the lullaby.</summary>
    Murmur,
}

public static class SoundKinds
{
    /// <summary>The target for perceived loudness, in dB relative to full scale. Music is baked loud because the game turns it down.</summary>
    public static double Decibels(this SoundKind kind) => kind switch
    {
        SoundKind.Music => -16,
        SoundKind.Lullaby => -20,
        SoundKind.Voice => -17,
        SoundKind.Jingle => -19,
        SoundKind.Effect => -19,
        SoundKind.Interface => -23,
        SoundKind.Texture => -23,
        SoundKind.Murmur => -34,
        _ => throw new ArgumentOutOfRangeException(nameof(kind)),
    };
}
