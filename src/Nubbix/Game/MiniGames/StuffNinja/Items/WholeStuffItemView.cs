using System.Numerics;

namespace Nubbix.Game.MiniGames.StuffNinja.Items;

/// <summary>The thing as it was thrown. It rises to a certain place and falls.</summary>
public sealed class WholeStuffItemView(StuffItem item) : Component
{
    /// <summary>Radians per second: round the player's view, and away from it, so little that he can see what it is. Who has a face only sways.</summary>
    private const float Spin = 3, Tumble = 0.8f, Sway = 0.6f;

    /// <summary>Nobody should miss a thing by a hair, or hit a burr by one.</summary>
    private const float Size = 1.05f, DangerSize = 0.75f;

    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Random _random = null!;

    private readonly Body _body = new(Form.Ball(item.Type == StuffItemType.Danger ? DangerSize : Size)) { Layer = StuffItem.Layer, IsSolid = false };

    public StuffItem Item => item;
    public Collider Collider => _body;

    /// <summary>Whether it hangs in the air.</summary>
    public bool IsHeld { set => _body.IsHeld = value; }

    /// <summary>The top of its way lies over the second place, as high as that place is away.</summary>
    public void ThrowFromTo(Vector3 from, Vector3 to)
    {
        (Node.WorldPosition, Node.WorldRotation, IsHeld) = (from, Quaternion.Identity, false);
        Node.IsActive = true;
        var (way, gravity) = (to - from, Bodies.Gravity.Length());
        var speed = MathF.Sqrt(2 * gravity * MathF.Abs(way.Y));
        _body.Velocity = (way * (gravity / speed)) with { Y = speed };
        _body.AngularVelocity = item.Type == StuffItemType.Common
            ? new Vector3(_random.Range(-Tumble, Tumble), _random.Range(-Tumble, Tumble), _random.Range(-Spin, Spin))
            : new Vector3(0, 0, _random.Range(-Sway, Sway));
    }

    public bool IsAbove(float height) => Node.WorldPosition.Y > height;

    protected override void OnWake()
    {
        Node.Add(_body);
        Node.Add(_content.Load<Model>($"models/ninja/{item.Id}").Build(castsShadow: false));
    }
}
