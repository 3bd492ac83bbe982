namespace Nubbix.Game.MiniGames.EggsRoom.Opening;

/// <summary>The pieces of chocolate that one blow breaks off.</summary>
public sealed class ChocolateSegmentsGroup(IReadOnlyList<Node> segments, float yaw)
{
    private const float Speed = 3.5f, LyingTime = 5;

    /// <summary>How the egg must be turned for the hammer to reach them.</summary>
    public float Yaw => yaw;

    public bool IsUnlocked { get; private set; }

    public void UnlockSegments(Tweens tweens)
    {
        IsUnlocked = true;
        foreach (var segment in segments)
            Debris.BreakOff(segment, tweens, Speed, LyingTime);
    }
}
