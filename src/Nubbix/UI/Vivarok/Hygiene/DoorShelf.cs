using System.Numerics;

namespace Nubbix.UI.Vivarok;

/// <summary>A cabinet door that swings open about its outer edge.</summary>
public sealed class DoorShelf : Component
{
    private const float DurationAnimation = 0.3f, ShortHeight = 150;

    /// <summary>Angle of an open door in degrees. It is little more than a right angle, so that the screen's edge doesn't cut the door off.</summary>
    private const float Open = 104;

    [Inject] private readonly Tweens _tweens = null!;

    private float _angle;

    /// <summary>Builds a door. side is the side of its hinges: -1 is left, 1 is right.</summary>
    public static RectNode Template(int side, Vector2 size)
    {
        var wood = Color.Hex("F4B88A");
        var panel = new RectNode("Panel", new Surface { Color = Color.Hex("F9CBA4"), Lip = wood, LipHeight = 4, Radius = 26, HasShadow = false })
            .Stretch(left: 26, right: 26, top: 26, bottom: 32);
        var knob = new RectNode("Knob", new Surface { Color = Look.Water, Radius = 18 })
            { Anchor = new Vector2(side < 0 ? 1 : 0, 0.5f), AnchoredPosition = new Vector2(24 * side, 0), SizeDelta = new Vector2(36) };
        return new RectNode(side < 0 ? "Left door" : "Right door", new DoorShelf(), new Surface { Color = wood, Radius = 34, HasShadow = false }, panel, knob)
            { Pivot = new Vector2(side < 0 ? 0 : 1, 0.5f), AnchoredPosition = new Vector2(size.X * side, 0), SizeDelta = size };
    }

    /// <summary>Makes the door shorter, for the main tutorial.</summary>
    public void SetActiveShortTutorDoor() => Rect.SizeDelta = Rect.SizeDelta with { Y = ShortHeight };

    public Task OpenAnimateDoorShelf() => Turn(Open);
    public Task CloseAnimationDoorShelf() => Turn(0);

    private Task Turn(float to)
    {
        _tweens.Kill(this);
        return _tweens.To(this, _angle, to, DurationAnimation, angle =>
        {
            _angle = angle;
            Node.Angles = new Vector3(0, angle, 0);
        }).Ease(Ease.Linear).Ended;
    }
}
