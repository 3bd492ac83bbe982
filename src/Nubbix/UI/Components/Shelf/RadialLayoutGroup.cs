using System.Numerics;

namespace Nubbix.UI;

/// <summary>Spreads its children evenly on a circle, counter-clockwise, once when it starts.</summary>
public sealed class RadialLayoutGroup : Component
{
    /// <summary>Angle of the first child, in degrees counter-clockwise from the right.</summary>
    public float InitialAngle { get; init; } = -90;
    public float Radius { get; init; } = 1;

    protected override void OnStart()
    {
        var children = Node.Children.OfType<RectNode>().ToArray();
        for (var i = 0; i < children.Length; i++)
            children[i].AnchoredPosition = new Vector2(Radius, 0).Rotate(InitialAngle + 360f * i / children.Length);
    }
}
