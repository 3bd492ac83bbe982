using System.Numerics;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;

namespace Workshop.Preview;

/// <summary>A scene with one model on a plain floor, framed to fill the picture.</summary>
internal sealed class ModelScene(Model model, Shot shot, RenderTexture picture) : SceneTemplate
{
    public override void Build(Scene scene)
    {
        var shown = scene.Root.Add(model.Build());
        foreach (var renderer in shown.GetInChildren<MeshRenderer>())
        {
            renderer.Weights = [.. renderer.Mesh!.Morphs.Select(morph => shot.Morphs.GetValueOrDefault(morph.Name))];
            if (model.Find(renderer.Node.Name)!.IsMasked)
                renderer.Material = SkinMaterial.Create(SkinPaint.Blue);
        }

        shown.Position = new Vector3(0, -Bounds(shown).Low.Y, 0);

        var all = Bounds(shown);
        var (low, high) = shot.At is { } part && shown.Find(part) is { } looked ? Bounds(looked) : all;
        var (middle, radius) = ((low + high) / 2, (high - low).Length() / 2);
        var reach = (all.High - all.Low).Length() * 1.5f;

        scene.Root.Add(new Node("Light", new Light { Reach = reach }) { Position = (all.Low + all.High) / 2, Rotation = Light.FromAboveFront });
        scene.Root.Add(new Node("Floor", new MeshRenderer { Mesh = Floor(reach * 4), CastsShadow = false, Material = new(Shader.Clay) { Color = Color.Hex("FFE9DA"), Gloss = 0 } })
        {
            Position = new Vector3(middle.X, 0, middle.Z),
        });

        var camera = new Camera { FieldOfView = 25, Near = radius * 0.1f, Far = radius * 100, Background = Color.Hex("FBEBDF"), Target = picture };
        var turn = Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(180 + shot.Yaw), float.DegreesToRadians(shot.Pitch), 0);
        var distance = radius / MathF.Sin(float.DegreesToRadians(12.5f)) / shot.Zoom;
        scene.Root.Add(new Node("Camera", camera) { Position = middle - Vector3.Transform(Vector3.UnitZ, turn) * distance, Rotation = turn });
    }

    private static (Vector3 Low, Vector3 High) Bounds(Node node)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var renderer in node.GetInChildren<MeshRenderer>())
        {
            foreach (var position in renderer.Mesh!.Positions)
            {
                var place = renderer.Node.ToWorld(position);
                (low, high) = (Vector3.Min(low, place), Vector3.Max(high, place));
            }
        }
        return (low, high);
    }

    public static Mesh Floor(float half) => new()
    {
        Positions = [new(-half, 0, -half), new(half, 0, -half), new(half, 0, half), new(-half, 0, half)],
        Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
        Indices = [0, 2, 1, 0, 3, 2],
    };
}
