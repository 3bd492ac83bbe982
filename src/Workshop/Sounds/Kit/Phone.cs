namespace Workshop.Sounds.Kit;

/// <summary>
/// A position of the pet's mouth: its three resonances in hertz, how much voice and how much air pass.
/// Consonants have a length of their own; vowels (length 0) share what is left of the syllable.
/// </summary>
public readonly record struct Phone(double First, double Second, double Third, double Voiced, double Air, double Seconds, double Hertz = 0)
{
    /// <summary>A mouth this much smaller than a grown person's.</summary>
    private const double Small = 1.38;

    public static Phone Of(char letter) => letter switch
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
        _ => throw new ArgumentException($"The pet cannot say '{letter}'."),
    };

    /// <summary>Lips or tongue flap in the breath.</summary>
    public bool IsTrill { get; init; }

    /// <summary>How loud a harmonic of the given frequency leaves the mouth.</summary>
    public double Mouth(double hertz) =>
        Resonance(hertz, First, 210) * Resonance(hertz, Second, 170) * Resonance(hertz, Third, 250) * Resonance(hertz, 5400, 700) * (1 + Math.Pow(hertz / 6500, 2));

    private static double Resonance(double hertz, double centre, double width)
    {
        var x = hertz / centre;
        var loss = x * width / centre;
        return 1 / Math.Sqrt((1 - x * x) * (1 - x * x) + loss * loss);
    }

    private static Phone Vowel(double first, double second, double third) =>
        new(first * Small, second * Small, third * Small, 1, 0, 0);

    private static Phone Consonant(double first, double second, double third, double voiced, double air, double seconds) =>
        new(first * Small, second * Small, third * Small, voiced, air, seconds);
}
