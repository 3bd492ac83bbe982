using System.Numerics;

namespace Engine;

/// <summary>
/// The root of a UI tree. Its node covers the whole screen and is scaled so that the screen's height, 1280 UI units, is 17 world units. Nested in another canvas,
/// it is an ordinary element.
/// </summary>
public sealed class Canvas : Component
{
    public const float UnitsToWorld = 17f / 1280;

    /// <summary>Sort order. Canvases with a higher order are drawn on top and receive pointer events first.</summary>
    public int Order { get; set; }

    /// <summary>Projects a world position onto the screen, orthographically and centred on the canvas.</summary>
    public Vector2 ToScreen(Vector3 world) => Vector2.Transform(new Vector2(world.X, world.Y), WorldToScreen);

    internal Matrix3x2 WorldToScreen
    {
        get
        {
            if (Node.Parent is RectNode outside)
                return outside.GetInParents<Canvas>()!.WorldToScreen;
            var place = Node.WorldPosition;
            return Matrix3x2.CreateTranslation(-place.X, -place.Y) * Matrix3x2.CreateScale(1 / UnitsToWorld) * Matrix3x2.CreateTranslation(Camera.Screen / 2);
        }
    }

    protected override void OnWake()
    {
        if (Node is not RectNode node || node.Parent is RectNode)
            return;
        node.Pivot = new Vector2(0.5f);
        node.SizeDelta = Camera.Screen;
        node.Scale = new Vector3(UnitsToWorld);
    }

    protected override void OnEnable()
    {
        if (Node.Parent is not RectNode)
            Container.Resolve<Canvases>().Add(this);
    }

    protected override void OnDisable() => Container.Resolve<Canvases>().Remove(this);
}
