namespace Workshop.Sounds.Kit;

/// <summary>Functions of time in seconds, for envelopes and pitch glides.</summary>
public static class Curve
{
    /// <summary>A percussive envelope: a linear attack, then an exponential decay with the given half-life.</summary>
    public static Func<double, double> Strike(double attack, double halfLife) =>
        t => t < attack ? t / attack : Math.Pow(0.5, (t - attack) / halfLife);

    /// <summary>An envelope that rises and falls smoothly over the given duration (a Hann window).</summary>
    public static Func<double, double> Arch(double seconds) =>
        t => t >= seconds ? 0 : Math.Pow(Math.Sin(Math.PI * t / seconds), 2);

    /// <summary>An exponential glide from one frequency to another, constant once it has arrived.</summary>
    public static Func<double, double> Glide(double from, double to, double seconds) =>
        t => from * Math.Pow(to / from, Math.Min(1, t / seconds));

    /// <summary>Linear interpolation through the points, constant before the first and after the last.</summary>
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
