namespace Workshop.Sounds.Kit;

/// <summary>
/// The keys in use, in hertz. Neighbours on the circle of fifths: their pentatonic scales share most notes,
/// so that a click or a jingle in G never rubs against the tune behind it.
/// </summary>
public static class Tonics
{
    public const double C = 261.63;
    public const double F = 349.23;
    public const double G = 392;
}
