namespace Workshop.Sounds.Kit;

/// <summary>
/// The tonic frequencies of the keys in use, in Hz. The keys are neighbours on the circle of fifths, so their pentatonic scales share most notes and a click or
/// jingle in G doesn't clash with the music.
/// </summary>
public static class Tonics
{
    public const double C = 261.63;
    public const double F = 349.23;
    public const double G = 392;
}
