using System.Numerics;

namespace Nubbix.Game.MiniGames.StuffNinja.Items;

/// <summary>An unsliced item with its physics body.</summary>
public sealed class WholeStuffItemView(StuffItem item) : Component
{
    /// <summary>Maximum angular speeds of a thrown item in radians per second. Items with a face only sway, so that it stays visible.</summary>
    private const float Spin = 5, Sway = 0.6f;

    /// <summary>Collider radii in world units: generous for items to slice, tight for dangerous ones.</summary>
    private const float Size = 1.05f, DangerSize = 0.75f;

    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Random _random = null!;

    private readonly Body _body = new(Form.Ball(item.Type == StuffItemType.Danger ? DangerSize : Size)) { Layer = StuffItem.Layer, IsSolid = false };

    public StuffItem Item => item;
    public Collider Collider => _body;

    /// <summary>Whether the item is frozen in the air.</summary>
    public bool IsHeld { set => _body.IsHeld = value; }

    /// <summary>Throws the item on a ballistic arc whose apex is at <paramref name="to"/>.</summary>
    public void ThrowFromTo(Vector3 from, Vector3 to)
    {
        (Node.WorldPosition, Node.WorldRotation, IsHeld) = (from, Quaternion.Identity, false);
        Node.IsActive = true;
        var (way, gravity) = (to - from, Bodies.Gravity.Length());
        var speed = MathF.Sqrt(2 * gravity * MathF.Abs(way.Y));
        _body.Velocity = (way * (gravity / speed)) with { Y = speed };
        _body.AngularVelocity = item.Type == StuffItemType.Common
            ? _random.NextInUnitSphere() * Spin
            : new Vector3(0, 0, _random.Range(-Sway, Sway));
    }

    public bool IsAbove(float height) => Node.WorldPosition.Y > height;

    protected override void OnWake()
    {
        Node.Add(_body);
        Node.Add(_content.Load<Model>($"models/ninja/{item.Id}").Build(castsShadow: false));
    }
}
