using System.Numerics;

namespace Nubbix.UI;

/// <summary>Says that something new waits, and pulses until somebody has looked.</summary>
public sealed class Badge : Component
{
    [Inject] private readonly Tweens _tweens = null!;

    public static RectNode Template(Vector2 place)
    {
        var mark = new RectNode("Mark", new Label { Text = "!", Size = 30, Color = Color.White }) { AnchoredPosition = new Vector2(0, 2) };
        return new RectNode("Badge", new Badge(), new Surface { Color = Look.Food, Radius = 22, LipHeight = 4, IsTouchable = false }, mark)
            { SizeDelta = new Vector2(44), AnchoredPosition = place, IsActive = false };
    }

    public void Show(bool isShown) => Node.IsActive = isShown;

    protected override void OnEnable() => _tweens.Sequence(this).Wait(1).Append(_tweens.ScaleTo(Node, 1.2f, 0.15f)).Loop(backAndForth: true);

    protected override void OnDisable()
    {
        _tweens.Kill(this);
        Node.Scale = Vector3.One;
    }
}
