/*
 * Builds a scene seen by an orthographic camera, with signs, a printed box and a trail in the
 * world and a card, a gauge and a flight on a canvas. Stars, Blade, Camera and Print are exposed
 * so that a caller can start flights, move the blade, project points and shift the pattern between
 * frames.
 */
using System.Numerics;
using Nubbix.UI;

namespace Nubbix.Play.Gallery;

/// <summary>A scene with the visuals other than models: signs, materials with a printed pattern, trails, rounded images and flying icons.</summary>
public sealed class WorldGallery : SceneTemplate
{
    public Flight Stars { get; } = new() { Thing = "star" };
    public Node Blade { get; } = new("Blade", new Trail { Width = 0.7f, Memory = 0.4f }) { Position = new(6, -3, 2) };
    public Camera Camera { get; } = new() { IsOrthographic = true, Background = Color.Hex("7FC8EE") };
    /// <summary>
    /// Null until Build has run. The box uses this same object, so tiling it later changes the box
    /// in the scene.
    /// </summary>
    public Material Print { get; private set; } = null!;

    public override void Build(Scene scene)
    {
        // Two of the four pixels have zero alpha, so the pattern covers only part of the surface.
        var pattern = new Texture(2, 2, [255, 112, 98, 255, 0, 0, 0, 0, 0, 0, 0, 0, 255, 217, 94, 255]);
        Print = Material.Printed(pattern, new Vector2(6));
        Print.Color = Color.Hex("9678F5");
        var box = scene.Container.Resolve<Content>().Load<Model>("models/props/gift-box").Build("Print");
        // Only the first renderer found gets the printed material; others in the model would keep
        // their own.
        box.GetInChildren<MeshRenderer>().First().Material = Print;
        (box.Position, box.Scale) = (new(2.5f, 0, 0), new Vector3(1.2f));

        // Turned by 180 degrees to look back from z = 30 at the objects around the origin.
        scene.Root.Add(new Node("Camera", Camera) { Position = new(0, 0, 30), Angles = new(0, 180, 0) });
        scene.Root.Add(new Node("Light", new Light()) { Rotation = Light.FromAboveFront });
        scene.Root.Add(box);
        scene.Root.Add(new Node("Text", new Sign { Text = "Level 5", Size = 1.2f, Outline = Look.Level.Shade(2) }) { Position = new(0, 6, 0) });
        scene.Root.Add(new Node("Picture", new Sign { Picture = "pictures/things/gift", Size = 2 }) { Position = new(-2.5f, 1.2f, 0), Angles = new(0, 0, 15) });
        scene.Root.Add(Blade);

        var card = new RectNode("Card", new Image { Picture = "pictures/splash/backdrop", Radius = 60 }) { Size = new(180, 320), AnchoredPosition = new(-200, -400) };
        var gauge = new RectNode("Gauge", new Surface { Color = Look.Panel }) { Size = new(160, 80), AnchoredPosition = new(200, -300) };
        scene.Root.Add(new RectNode("Canvas", new Canvas(), card, gauge, new RectNode("Flight", Stars)));
    }
}
