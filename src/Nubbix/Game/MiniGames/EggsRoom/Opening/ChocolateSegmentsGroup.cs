namespace Nubbix.Game.MiniGames.EggsRoom.Opening;

/// <summary>The pieces of chocolate on one side of the egg. A blow of the automatic hammer breaks them all off; the manual hammer breaks off single pieces.</summary>
public sealed class ChocolateSegmentsGroup(IEnumerable<Node> segments, float yaw)
{
    private const float Speed = 3.5f, LyingTime = 5;

    private readonly List<Node> _segments = [.. segments];
    private readonly List<Node> _broken = [];

    /// <summary>The pieces that are still on the egg.</summary>
    public IReadOnlyList<Node> Segments => _segments;

    /// <summary>The pieces that have come off and haven't disappeared yet.</summary>
    public IEnumerable<Node> Broken => _broken.Where(segment => !segment.IsDestroyed);

    /// <summary>The egg's yaw in degrees at which the hammer reaches these pieces.</summary>
    public float Yaw => yaw;

    public bool IsUnlocked => _segments.Count == 0;

    public void UnlockSegments(Tweens tweens)
    {
        while (_segments.Count > 0)
            RemoveSegment(_segments[^1], tweens);
    }

    public void RemoveSegment(Node segment, Tweens tweens)
    {
        _segments.Remove(segment);
        _broken.Add(segment);
        Debris.BreakOff(segment, tweens, Speed, LyingTime);
    }
}
