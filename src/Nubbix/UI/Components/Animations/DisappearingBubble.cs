namespace Nubbix.UI;

public enum BubbleText { Cool, Okay, Perfect }

public sealed record Bubble(ParticleSystem ParticleSystem, BubbleText BubbleText);

/// <summary>Briefly shows a word of praise (a "bubble") as a particle effect.</summary>
public sealed class DisappearingBubble : Component
{
    private int _shows;

    [Inject] private readonly Random _random = null!;

    public required IReadOnlyList<Bubble> Bubbles { get; init; }

    /// <summary>Particle effect that plays with every bubble.</summary>
    public required ParticleSystem Effect { get; init; }

    /// <summary>How long a bubble stays, in milliseconds.</summary>
    public int Delay { get; init; } = 600;

    public void Show() => Waits.Forget(Show(() => Bubbles[_random.Next(Bubbles.Count)]));

    /// <summary>Shows the first bubble with this text. If there is none, only logs an error.</summary>
    public void Show(BubbleText bubbleText) => Waits.Forget(Show(() => Bubbles.First(bubble => bubble.BubbleText == bubbleText)));

    protected override void OnWake()
    {
        foreach (var particles in Bubbles.Select(bubble => bubble.ParticleSystem).Append(Effect))
            particles.PlaysOnStart = false;
    }

    private async Task Show(Func<Bubble> choose)
    {
        var (particles, show) = (choose().ParticleSystem, ++_shows);
        foreach (var other in Bubbles)
            other.ParticleSystem.Clear();
        if (_random.Next(2) == 0)
            (particles.Angle, particles.Spin) = (Flip(particles.Angle), Flip(particles.Spin));
        Effect.Play();
        particles.Play();
        await Waits.Delay(Delay / 1000.0);

        // a newer bubble has started meanwhile and may use these particle systems, so don't stop them
        if (show != _shows)
            return;
        Effect.Stop();
        particles.Stop();
    }

    private static Between Flip(Between range) => new(-range.Most, -range.Least);
}
