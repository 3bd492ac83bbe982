namespace Workshop.Sounds.Kit;

/// <summary>Plays one note. The seed varies the touch, never the pitch.</summary>
public delegate float[] Instrument(double hertz, double seconds, int seed);

/// <summary>The band: wood, strings, a music box and soft percussion.</summary>
public static class Instruments
{
    /// <summary>A struck body: each mode rings at its own multiple of the pitch and fades with its own half-life.</summary>
    public static float[] Struck(double hertz, double seconds, params (double Ratio, double Gain, double HalfLife)[] modes)
    {
        var sound = Signal.Silence(seconds);
        foreach (var (ratio, gain, halfLife) in modes)
        {
            var step = Math.Tau * hertz * ratio / Signal.Rate;
            if (step > Math.PI * 0.9) continue;
            var fade = Math.Pow(0.5, 1 / (halfLife * Signal.Rate));
            var (previous, current, turn) = (0.0, gain * Math.Sin(step), 2 * fade * Math.Cos(step));
            for (var i = 0; i < sound.Length; i++)
            {
                sound[i] += (float)current;
                (previous, current) = (current, turn * current - fade * fade * previous);
            }
        }

        return sound.Fade(0.0008, seconds * 0.3);
    }

    public static float[] Marimba(double hertz, double seconds, int seed)
    {
        var ring = Math.Clamp(90 / hertz, 0.08, 0.4);
        var bar = Struck(hertz, ring * 5, (1, 1, ring), (3.93, 0.22, ring * 0.25), (9.6, 0.06, ring * 0.08));
        return bar.With(Mallet(seed), 0, 0.3);
    }

    public static float[] MusicBox(double hertz, double seconds, int seed) =>
        Struck(hertz, 2.4, (1, 0.8, 0.42), (1.0017, 0.4, 0.5), (2.002, 0.16, 0.2), (5.4, 0.1, 0.05), (8.9, 0.03, 0.02));

    public static float[] Bass(double hertz, double seconds, int seed)
    {
        var length = Math.Max(0.35, seconds);
        return Struck(hertz, length + 0.25, (1, 1, 0.4), (2, 0.55, 0.2), (3, 0.25, 0.1), (4, 0.1, 0.06));
    }

    /// <summary>A plucked nylon string: a burst of noise that runs round a loop as long as one period, and dulls on the way.</summary>
    public static float[] Pluck(double hertz, double seconds, int seed)
    {
        var sound = Signal.Silence(Math.Clamp(seconds + 0.7, 1.1, 2.2));
        var period = Signal.Rate / hertz - 0.5;
        var line = Picked((int)(period - 0.2), hertz, seed);
        var fraction = period - line.Length;
        var tuning = (1 - fraction) / (1 + fraction);
        var ring = Math.Clamp(420 / hertz, 0.7, 2.6);
        var keep = Math.Pow(10, -3 * period / Signal.Rate / ring);
        double last = 0, tunedIn = 0, tunedOut = 0;
        for (int i = 0, at = 0; i < sound.Length; i++, at = (at + 1) % line.Length)
        {
            var sample = line[at];
            sound[i] = sample;
            var dulled = keep * 0.5 * (sample + last);
            last = sample;
            tunedOut = tuning * (dulled - tunedOut) + tunedIn;
            tunedIn = dulled;
            line[at] = (float)tunedOut;
        }

        var body = sound.BandPass(260, 2).Gain(0.5);
        return sound.With(body).Fade(0.001, 0.5);
    }

    /// <summary>A breathy whistle that slides into its note from just below.</summary>
    public static float[] Whistle(double hertz, double seconds, int seed)
    {
        var length = seconds + 0.08;
        double Pitch(double t) => hertz * (1 - 0.05 * Math.Exp(-t * 35) + 0.006 * Math.Min(1, t * 3) * Math.Sin(Math.Tau * 5.4 * t));
        var tone = Signal.Tone(length, Pitch, c => Math.Sin(Math.Tau * c) + 0.08 * Math.Sin(Math.Tau * 2 * c));
        var air = Signal.Noise(length, seed).BandPass(Pitch, 12).Gain(0.5);
        return tone.With(air).Fade(0.035, 0.09).Shape(t => 0.8 + 0.2 * Math.Exp(-t * 4));
    }

    /// <summary>A warm cushion of slightly detuned voices.</summary>
    public static float[] Pad(double hertz, double seconds, int seed)
    {
        static double Soft(double c) => Math.Sin(Math.Tau * c) + 0.18 * Math.Sin(Math.Tau * 2 * c) + 0.07 * Math.Sin(Math.Tau * 3 * c);
        var length = seconds + 1;
        return Signal.Tone(length, _ => hertz * 0.9975, Soft).With(Signal.Tone(length, _ => hertz * 1.0025, Soft)).Fade(0.7, 1);
    }

    public static float[] Shaker(double hertz, double seconds, int seed) =>
        Signal.Noise(0.09, seed).HighPass(4500).LowPass(9500).Shape(Curve.Strike(0.018, 0.013));

    public static float[] Drum(double hertz, double seconds, int seed) =>
        Signal.Tone(0.3, Curve.Glide(120, 52, 0.09)).Shape(Curve.Strike(0.003, 0.05)).With(Mallet(seed), 0, 0.2);

    public static float[] Block(double hertz, double seconds, int seed) =>
        Struck(880, 0.12, (1, 1, 0.012), (1.48, 0.5, 0.008), (2.6, 0.2, 0.005));

    /// <summary>The felt head that meets the wood.</summary>
    private static float[] Mallet(int seed) => Signal.Noise(0.03, seed).LowPass(1400).Shape(Curve.Strike(0.001, 0.004));

    private static float[] Picked(int length, double hertz, int seed)
    {
        var noise = Signal.Noise((length + 0.5) / Signal.Rate, seed).LowPass(1300 + hertz).AsSpan(0, length).ToArray();
        var pick = length / 5;
        var picked = new float[length];
        for (var i = 0; i < length; i++) picked[i] = noise[i] - noise[(i + length - pick) % length];
        var mean = picked.Average();
        var power = Math.Sqrt(picked.Average(s => (s - mean) * (s - mean)));
        return Array.ConvertAll(picked, s => (float)((s - mean) / power * 0.5));
    }
}
