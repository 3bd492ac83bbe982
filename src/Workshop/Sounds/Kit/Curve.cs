namespace Workshop.Sounds.Kit;

/// <summary>Functions of time, for envelopes, glides and wobbles.</summary>
public static class Curve
{
    /// <summary>A struck thing: up within the attack, then half as loud after every half-life.</summary>
    public static Func<double, double> Strike(double attack, double halfLife) =>
        t => t < attack ? t / attack : Math.Pow(0.5, (t - attack) / halfLife);

    /// <summary>A swell over the whole length, soft at both ends.</summary>
    public static Func<double, double> Arch(double seconds) =>
        t => t >= seconds ? 0 : Math.Pow(Math.Sin(Math.PI * t / seconds), 2);

    /// <summary>From one pitch to another in even musical steps, then held.</summary>
    public static Func<double, double> Glide(double from, double to, double seconds) =>
        t => from * Math.Pow(to / from, Math.Min(1, t / seconds));

    /// <summary>Straight lines through the given points, held before the first and after the last.</summary>
    public static Func<double, double> Points(params (double Time, double Value)[] points) => t =>
    {
        if (t <= points[0].Time) return points[0].Value;
        for (var i = 1; i < points.Length; i++)
        {
            var (a, b) = (points[i - 1], points[i]);
            if (t < b.Time) return a.Value + (b.Value - a.Value) * (t - a.Time) / (b.Time - a.Time);
        }

        return points[^1].Value;
    };
}
