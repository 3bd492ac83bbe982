using System.Numerics;

namespace Nubbix.Game.MiniGames.EggsRoom.Opening;

/// <summary>The pieces of chocolate that one blow breaks off.</summary>
public sealed class ChocolateSegmentsGroup(IReadOnlyList<Node> segments, float yaw)
{
    private const float LyingTime = 5;

    /// <summary>It turns a quarter on its way down, and so lands flat.</summary>
    private const float Speed = 3.5f, Spin = 1.6f;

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
            var outwards = Vector3.Normalize((segment.WorldPosition - segment.Parent!.WorldPosition + _towardsPlayer) with { Y = 0 });
            // it looks the way it flies, so that its body is as flat as itself
            var piece = scene.Root.Add(new Node("Piece of chocolate") { Position = segment.WorldPosition, Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(outwards.X, outwards.Z)) });
            segment.SetParent(piece);
            var body = piece.Add(new Body(FormOf(segment)));
            body.Velocity = outwards * Speed + new Vector3(0, 1.5f, 0);
            body.AngularVelocity = new Vector3(outwards.Z, 0, -outwards.X) * Spin;
            tweens.ScaleTo(piece, 0, 0.3f).Ease(Ease.InBack).Delay(LyingTime).OnDone(piece.Destroy);
        }
    }

    private static Form FormOf(Node segment)
    {
        var places = segment.Get<MeshRenderer>()!.Mesh!.Positions.Select(place => segment.Parent!.ToLocal(segment.ToWorld(place))).ToArray();
        var (low, high) = places.Aggregate((Low: places[0], High: places[0]), (box, place) => (Vector3.Min(box.Low, place), Vector3.Max(box.High, place)));
        return Form.Box((high - low) * 0.8f, (low + high) / 2);
    }
}
