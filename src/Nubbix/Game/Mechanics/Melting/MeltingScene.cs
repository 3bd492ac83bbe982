/*
 * Builds a dish with jellied food in a kitchen and renders it through a camera into a texture
 * taken from the container. Build swaps the jelly's mesh for the copy that Melter reshapes as heat
 * is applied. FoodConfig and RenderTexture must be resolvable before Build runs; it then registers
 * the camera, the melter and a Serving for other code to use. Serving plays the closing effects on
 * the food.
 */
using System.Numerics;
using Nubbix.Effects.Jelly;
using Nubbix.Effects.Shine;
using Nubbix.Effects.Tiles;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Vivarok.Home;

namespace Nubbix.Game.Mechanics.Melting;

/// <summary>The 3D scene of a dish with food in jelly, rendered into the texture that the melting screen shows.</summary>
public sealed class MeltingScene : SceneTemplate
{
    public const string Name = "Melting";

    private const string Kitchen = "models/room/kitchen", Dish = "models/props/dish", Sun = "models/props/sun-wand";

    /// <summary>The camera's distance and half the visible height, both in world units, and its downward pitch in degrees.</summary>
    private const float Distance = 28.7f, HalfHeight = 6.2f, Pitch = 17;

    public override Task Prepare(Content content) => Task.WhenAll(new[] { Kitchen, Dish, Sun }.Select(content.LoadAsync<Model>));

    public override void Build(Scene scene)
    {
        var container = scene.Container;
        var content = container.Resolve<Content>();
        var food = container.Resolve<FoodConfig>();

        var room = Put(Kitchen);
        room.Find("Tiles")!.Get<MeshRenderer>()!.Material = Tiles.Wall(new(1.9f, 1.9f), Color.Hex("C3B4F2"), Color.Hex("CFC3F6"), Color.Hex("F3EEFF"));
        Put(Dish);
        var meal = Put(food.FoodPrefab, new Vector3(0, 0.32f, 0), scale: 1.12f);
        var jelly = Put(food.SubstancePrefab, new Vector3(0, 0.36f, 0), scale: 1.12f);
        // Single throws unless the jelly model has exactly one mesh renderer, since one Melter
        // handles one mesh.
        var skin = jelly.GetInChildren<MeshRenderer>().Single();
        var melter = new Melter(skin.Mesh!, food.MelterSettingsConfig);
        // Melter converts the heat point with its own node's ToLocal, so it must be on the node
        // that holds the mesh. The morph weights are cleared below because Melter already writes
        // the morphed positions.
        skin.Node.Add(melter);
        (skin.Mesh, skin.Weights, skin.Material, skin.CastsShadow) = (melter.Mesh, [], Jelly.Create(Color.Hex("D41F6E")), false);

        // The field of view follows from the distance: 2 * atan(6.2 / 28.7) is about 24.4 degrees,
        // which shows 6.2 units above and below the centre.
        var camera = new Camera { FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(HalfHeight / Distance)), Background = Color.Hex("F3EEFF"), Target = container.Resolve<RenderTexture>() };
        var turn = Quaternion.CreateFromYawPitchRoll(MathF.PI, float.DegreesToRadians(Pitch), 0);
        // Backs away from the point (0, 1.9, 0) along the view direction, which puts the camera at
        // about (0, 10.3, 27.4). Changing Pitch or Distance therefore keeps the same point
        // centred.
        scene.Root.Add(new Node("Camera", camera) { Rotation = turn, Position = new Vector3(0, 1.9f, 0) - Distance * Vector3.Transform(Vector3.UnitZ, turn) });
        scene.Root.Add(new Node("Light", new Light { Reach = 8 }) { Position = new Vector3(0, 2, 0), Rotation = Light.FromAboveFront });

        var sun = content.Load<Model>(Sun).Build("Sun", castsShadow: false);
        // The drops don't start by themselves. Each shrinks slowly at first, to 75% of its size at
        // half its life, and reaches zero at the end.
        var drops = new ParticleSystem
        {
            Mesh = content.Load<Model>("models/effects/drop").Parts[0].Mesh, Material = new Material(Shader.Clay) { Color = Color.Hex("FF4F93"), Gloss = 0.9f, Glow = 0.2f }, PlaysOnStart = false,
            Rate = 7, Life = (0.5f, 0.8f), Size = (0.14f, 0.28f), Speed = (0.4f, 1.4f), Cone = 120, Radius = 0.4f, Gravity = new Vector3(0, -7, 0), SizeOverLife = life => 1 - life * life,
        };
        scene.Root.Add(new Node("Drops", drops));
        scene.Root.Add(new Node("Tool", new ToolController(sun, drops), sun));

        container.Value(camera);
        container.Value(melter);
        container.Value(scene.Root.Add(new Serving(meal)));

        Node Put(string model, Vector3 place = default, float scale = 1)
        {
            var node = scene.Root.Add(content.Load<Model>(model).Build(model));
            (node.Position, node.Scale) = (place, new Vector3(scale));
            return node;
        }
    }

    internal sealed class Serving(Node meal) : Component
    {
        [Inject] private readonly Tweens _tweens = null!;
        [Inject] private readonly Content _content = null!;

        /// <summary>Makes the finished food jump, shine and emit stars.</summary>
        public void Serve()
        {
            _tweens.Jump(meal, meal.Position, height: 1.2f, seconds: 0.6f);
            _tweens.Punch(meal, 0.25f, 0.9f);
            // Stars and shine go on this component's node, not on the meal, so they stay in place
            // while the food jumps.
            var stars = PetEffects.Stars(_content);
            stars.Position = new Vector3(0, 2.4f, 2);
            Node.Add(stars);
            // The shine stands behind the food, and the tilt of -Pitch turns it to face the camera
            // that looks down at it.
            Node.Add(new Node("Shine", new Shine()) { Position = new Vector3(0, 1.2f, -3.8f), Angles = new Vector3(-Pitch, 0, 0), Scale = new Vector3(4.4f) });
        }
    }
}
