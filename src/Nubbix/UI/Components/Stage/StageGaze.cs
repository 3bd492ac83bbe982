using System.Numerics;

namespace Nubbix.UI;

/// <summary>The point that a pet in a Tableau (a 3D picture in the UI) looks at. It follows the pointer's offset from the picture's centre.</summary>
public sealed class StageGaze(Vector3 middle) : Component
{
    [Inject] private readonly Input _input = null!;

    public RectNode? Picture { get; set; }

    protected override void OnUpdate()
    {
        var way = Picture is null ? Vector2.Zero : (_input.Hover - Picture.MiddleOnScreen) * Canvas.UnitsToWorld;
        Node.Position = middle + new Vector3(-way.X, way.Y, 0);
    }
}
