using System.Numerics;

namespace Nubbix.Game.MiniGames.EggsRoom.Opening;

/// <summary>Turns parts of an egg into physics bodies that fly off, fall and disappear after a while.</summary>
public static class Debris
{
    /// <summary>Angular velocity in radians per second: about a quarter turn during the fall, so that an upright piece lands flat.</summary>
    private const float Spin = 1.6f;

    private const float ShrinkTime = 0.3f;

    /// <summary>Small offset so that a part on the egg's axis, which has no outward direction, falls towards the camera.</summary>
    private static readonly Vector3 _towardsPlayer = new(0, 0, 0.1f);

    /// <summary>Detaches a part and throws it away from its parent's origin, which must be the egg's centre. It disappears after lyingTime seconds.</summary>
    public static void BreakOff(Node part, Tweens tweens, float speed, float lyingTime)
    {
        var offset = (part.WorldPosition - part.Parent!.WorldPosition + _towardsPlayer) with { Y = 0 };
        var outwards = Vector3.Normalize(offset);
        // the box collider is aligned with this node's axes; pointing z away from the egg's centre makes the box fit a piece of shell tightly
        var piece = part.Scene!.Root.Add(new Node("Debris") { Position = part.WorldPosition, Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(outwards.X, outwards.Z)) });
        part.SetParent(piece);
        // pieces don't collide with each other: their boxes are thicker than the curved shells, so a heap of them would hang in the air
        var body = piece.Add(new Body(FormOf(part)) { Layer = "Debris", Holds = "" });
        body.Velocity = outwards * speed + new Vector3(0, 1.5f, 0);
        // the egg's top and bottom, close to its axis, are flat already
        body.AngularVelocity = new Vector3(outwards.Z, 0, -outwards.X) * (Spin * Math.Min(1, offset.Length()));
        tweens.ScaleTo(piece, 0, ShrinkTime).Ease(Ease.InBack).Delay(lyingTime - ShrinkTime).OnDone(piece.Destroy);
    }

    private static Form FormOf(Node part)
    {
        var places = part.GetInChildren<MeshRenderer>().First().Mesh!.Positions.Select(place => part.Parent!.ToLocal(part.ToWorld(place))).ToArray();
        var (low, high) = places.Aggregate((Low: places[0], High: places[0]), (box, place) => (Vector3.Min(box.Low, place), Vector3.Max(box.High, place)));
        return Form.Box((high - low) * 0.8f, (low + high) / 2);
    }
}
