using System.Numerics;
using Nubbix.Effects.Fog;
using Nubbix.Effects.SpeedLine;
using Nubbix.Game.Vivarok.View;

namespace Benchmarks;

/// <summary>A scene as heavy as the game's heaviest: the pet on pancake stairs with food, stars, fog and speed lines.</summary>
public sealed class FullScene : SceneTemplate
{
    private const int Stairs = 7;
    private static readonly Vector3 Step = new(0, 0.75f, 1.95f);

    public Node Camera { get; private set; } = null!;

    public override void Build(Scene scene)
    {
        var content = scene.Container.Resolve<Content>();
        var world = scene.Root;
        for (var i = 0; i < Stairs; i++)
        {
            Put("foods/pancake", i, 0, 0, 1.5f).GetInChildren<MeshRenderer>().First().CastsShadow = false;
            Put(i % 2 == 0 ? "foods/apple" : "foods/carrot", i, 0.9f * (i % 3 - 1), 1.3f, 0.5f);
            for (var star = -1; star <= 1; star++)
                Put("effects/star", i, 1.2f * star, 2.1f, 0.4f);
        }
        world.Add(new Node("Pet", new VivarokView(content.Load<Model>("models/pet"))) { Position = 2 * Step + new Vector3(0, 1.3f, -0.4f), Scale = new(0.35f), Angles = new(0, 180, 0) });
        world.Add(new Node("Light", new Light { Reach = 10 }) { Position = new(0, 2, 5), Rotation = Light.FromAboveFront });

        var fog = new FogFilter { Start = 19, End = 55 };
        fog.Material.Set("_FarColor", Color.Hex("BDE9FA"));
        Camera = world.Add(new Node("Camera", new Camera { FieldOfView = 38, Background = Color.Hex("BDE9FA"), Near = 1, Far = 80 }, fog, new SpeedLineFilter()) { Angles = new(12.3f, 0, 0) });

        Node Put(string model, int stair, float x, float y, float scale)
        {
            var node = world.Add(content.Load<Model>($"models/{model}").Build(model));
            (node.Position, node.Scale) = (stair * Step + new Vector3(x, y, 0), new(scale));
            return node;
        }
    }

    /// <summary>Swings the camera sideways, so that the view changes in every frame.</summary>
    public void MoveCamera(double seconds) => Camera.Position = new Vector3((float)Math.Sin(seconds), 6.3f, -10);
}
