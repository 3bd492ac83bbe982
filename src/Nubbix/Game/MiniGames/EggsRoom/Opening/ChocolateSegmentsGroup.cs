using System.Numerics;

namespace Nubbix.Game.MiniGames.EggsRoom.Opening;

/// <summary>The pieces of chocolate that one blow breaks off.</summary>
public sealed class ChocolateSegmentsGroup(IReadOnlyList<Node> segments, float yaw)
{
    private const float LyingTime = 5;
    private const float Force = 3.5f;

    /// <summary>The top and the bottom lie in the axis and have no side of their own: they fall towards the player.</summary>
    private static readonly Vector3 _towardsPlayer = new(0, 0, 0.1f);

    /// <summary>How the egg must be turned for the hammer to reach them.</summary>
    public float Yaw => yaw;

    public bool IsUnlocked { get; private set; }

    /// <summary>They fly off, fall and lie about for a while.</summary>
    public void UnlockSegments(Scene scene, Tweens tweens)
    {
        IsUnlocked = true;
        foreach (var segment in segments)
        {
            var outwards = segment.WorldPosition - segment.Parent!.WorldPosition + _towardsPlayer;
            segment.SetParent(scene.Root);
            var body = segment.Add(new Body(FormOf(segment.Get<MeshRenderer>()!.Mesh!)));
            body.Velocity = Vector3.Normalize(outwards with { Y = 0 }) * Force + new Vector3(0, 1.5f, 0);
            body.AngularVelocity = new Vector3(outwards.Z, 0, -outwards.X);
            tweens.ScaleTo(segment, 0, 0.3f).Ease(Ease.InBack).Delay(LyingTime).OnDone(segment.Destroy);
        }
    }

    private static Form FormOf(Mesh mesh)
    {
        var (low, high) = mesh.Positions.Aggregate((Low: mesh.Positions[0], High: mesh.Positions[0]), (box, place) => (Vector3.Min(box.Low, place), Vector3.Max(box.High, place)));
        return Form.Box((high - low) * 0.8f, (low + high) / 2);
    }
}
