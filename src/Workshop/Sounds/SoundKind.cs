namespace Workshop.Sounds;

/// <summary>Sounds of one kind are equally loud.</summary>
public enum SoundKind
{
    Music,
    Lullaby,
    Voice,
    Jingle,
    Effect,
    Interface,
    Texture,

    /// <summary>What goes on for minutes, under a lullaby.</summary>
    Murmur,
}

public static class SoundKinds
{
    /// <summary>Weighted decibels below full scale. Music is turned down by the game, so it is baked loud.</summary>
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
