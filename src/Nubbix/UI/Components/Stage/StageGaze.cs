using System.Numerics;

namespace Nubbix.UI;

/// <summary>Gaze target for a pet in a Tableau: follows the pointer's offset from the centre of the picture.</summary>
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
