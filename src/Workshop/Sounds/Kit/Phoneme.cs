namespace Workshop.Sounds.Kit;

/// <summary>
/// A speech sound: its three formant frequencies in Hz, and the levels of voice and breath noise. Consonants have a fixed duration; vowels (duration 0) share the
/// rest of the syllable. Hertz is the pitch, which <see cref="Voice"/> sets.
/// </summary>
public readonly record struct Phoneme(double First, double Second, double Third, double Voiced, double Air, double Seconds, double Hertz = 0)
{
    /// <summary>The factor by which formant frequencies are raised above those of an adult voice, to suggest a small mouth.</summary>
    private const double FormantScale = 1.38;

    public static Phoneme Of(char letter) => letter switch
    {
        'a' => Vowel(880, 1500, 2900),
        'e' => Vowel(600, 2200, 3000),
        'i' => Vowel(360, 2800, 3500),
        'o' => Vowel(580, 960, 2700),
        'u' => Vowel(390, 900, 2500),
        'm' => Consonant(270, 950, 2300, 0.45, 0, 0.07),
        'n' => Consonant(270, 1750, 2800, 0.45, 0, 0.06),
        'b' => Consonant(250, 750, 2200, 0.01, 0, 0.05),
        'd' => Consonant(260, 1900, 3000, 0.01, 0.05, 0.045),
        'g' => Consonant(260, 2300, 2700, 0.01, 0.05, 0.05),
        'p' => Consonant(300, 800, 2300, 0, 0.25, 0.05),
        't' => Consonant(300, 2100, 3600, 0, 0.4, 0.045),
        'w' => Consonant(310, 700, 2300, 0.25, 0, 0.06),
        'y' => Consonant(300, 2900, 3600, 0.25, 0, 0.05),
        'r' => Consonant(430, 1500, 2900, 0.8, 0, 0.15) with { IsTrill = true },
        'l' => Consonant(380, 1300, 3000, 0.25, 0, 0.05),
        'h' => Consonant(700, 1700, 3000, 0.03, 0.5, 0.07),
        's' => Consonant(300, 3600, 5200, 0, 0.8, 0.08),
        '\'' => Consonant(600, 1500, 2800, 0, 0, 0.045),
        ' ' => Consonant(600, 1500, 2800, 0, 0, 0.1),
        _ => throw new ArgumentException($"No phoneme for the letter '{letter}'."),
    };

    /// <summary>Whether the sound is a trill, such as a rolled r.</summary>
    public bool IsTrill { get; init; }

    /// <summary>The gain of the formant filter at the given frequency.</summary>
    public double FormantGain(double hertz) =>
        Resonance(hertz, First, 210) * Resonance(hertz, Second, 170) * Resonance(hertz, Third, 250) * Resonance(hertz, 5400, 700) * (1 + Math.Pow(hertz / 6500, 2));

    private static double Resonance(double hertz, double centre, double width)
    {
        var x = hertz / centre;
        var loss = x * width / centre;
        return 1 / Math.Sqrt((1 - x * x) * (1 - x * x) + loss * loss);
    }

    private static Phoneme Vowel(double first, double second, double third) =>
        new(first * FormantScale, second * FormantScale, third * FormantScale, 1, 0, 0);

    private static Phoneme Consonant(double first, double second, double third, double voiced, double air, double seconds) =>
        new(first * FormantScale, second * FormantScale, third * FormantScale, voiced, air, seconds);
}
