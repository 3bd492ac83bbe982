namespace Nubbix.UI;

public enum BubbleText { Cool, Okay, Perfect }

public sealed record Bubble(ParticleSystem ParticleSystem, BubbleText BubbleText);

/// <summary>A word of praise that pops up and bursts.</summary>
public sealed class DisappearingBubble : Component
{
    private int _shows;

    [Inject] private readonly Random _random = null!;

    public required IReadOnlyList<Bubble> Bubbles { get; init; }

    /// <summary>Plays with every bubble.</summary>
    public required ParticleSystem Effect { get; init; }

    /// <summary>Milliseconds that a bubble stays.</summary>
    public int Delay { get; init; } = 600;

    public void Show() => Waits.Forget(Show(Bubbles[_random.Next(Bubbles.Count)]));

    public void Show(BubbleText bubbleText) => Waits.Forget(Show(Bubbles.First(bubble => bubble.BubbleText == bubbleText)));

    protected override void OnWake()
    {
        foreach (var swarm in Bubbles.Select(bubble => bubble.ParticleSystem).Append(Effect))
            swarm.PlaysOnStart = false;
    }

    private async Task Show(Bubble bubble)
    {
        var (show, swarm) = (++_shows, bubble.ParticleSystem);
        foreach (var other in Bubbles)
            other.ParticleSystem.Clear();
        if (_random.Next(2) == 0)
            (swarm.Angle, swarm.Spin) = (Flip(swarm.Angle), Flip(swarm.Spin));
        Effect.Play();
        swarm.Play();
        await Waits.Delay(Delay / 1000.0);

        // a newer bubble may use the same swarms
        if (show != _shows)
            return;
        Effect.Stop();
        swarm.Stop();
    }

    private static Between Flip(Between range) => new(-range.Most, -range.Least);
}
