/*
 * Assembles the static bath scene under the given root: light, two tiled walls, loaded models,
 * foam and the pet. BuildScenery places everything by fixed coordinates that match the scene's
 * orthographic camera, which stands at z = 30, so a larger z is nearer to the viewer. Wall and
 * Foam generate their meshes in code, while Put loads a model and returns its node for further
 * changes.
 */
using System.Numerics;
using Nubbix.Effects.Tiles;
using Nubbix.Game.Mechanics.Washing;

namespace Nubbix.Game.MiniGames.BubbleSmile;

/// <summary>Builds the scenery around the board. World +x is left on the screen.</summary>
public static class Bathroom
{
    /// <summary>Tile size in mesh units. The wall is built at twice its size and scaled down, because the joints look best on large tiles.</summary>
    private const float TileSize = 2.44f;

    public static void BuildScenery(Node root, Content content, Camera camera)
    {
        root.Add(new Node("Light", new Light { Reach = 9 }) { Rotation = Light.Toward(new Vector3(0.35f, -0.62f, -1.15f)) });
        root.Add(Wall(firstRow: -6, rows: 12, depth: -1.2f, Color.Hex("6FCFDD")));
        // A single accent row over the main wall. It stands 0.02 nearer to the camera, because at
        // equal depth the two surfaces would flicker.
        root.Add(Wall(firstRow: 4, rows: 1, depth: -1.18f, Color.Hex("FF9F88")));
        Put("tray", new Vector3(0, 0, -0.62f));
        Put("rim", new Vector3(0, -6.32f, 2.6f));
        Put("duck", new Vector3(2.95f, -5.28f, 2)).Scale = new Vector3(0.82f);
        root.Add(new Node("Foam", Foam()));

        var pet = root.Add(Onlooker.Template(content, camera, gazeDistance: 20));
        (pet.Position, pet.Scale) = (new Vector3(0, -6.78f, 0.9f), new Vector3(0.515f));
        // Bather looks up the view and the outfit setup on its own node, so it has to sit on the
        // pet itself.
        pet.Add(new Bather());

        Node Put(string model, Vector3 place)
        {
            var node = root.Add(content.Load<Model>($"models/bubbles/{model}").Build(model));
            node.Position = place;
            return node;
        }
    }

    private static Node Wall(int firstRow, int rows, float depth, Color glaze)
    {
        const float width = 9;
        // The node's scale of 0.5 halves these bounds, so a row is 1.22 world units high. Row 4
        // runs from 9.76 to 12.2 here and, with the offset of -0.31, from 4.57 to 5.79 in the
        // scene.
        var (from, to) = (firstRow * TileSize, (firstRow + rows) * TileSize);
        var mesh = new Mesh
        {
            Name = "Wall", Positions = [new(-width, from, 0), new(width, from, 0), new(width, to, 0), new(-width, to, 0)],
            Normals = [Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ, Vector3.UnitZ], Colors = [Vector4.One, Vector4.One, Vector4.One, Vector4.One], Indices = [0, 1, 2, 0, 2, 3],
        };
        var tiles = Tiles.Wall(new Vector2(TileSize), glaze, glaze, Color.Hex("D8F6F4"));
        return new Node("Wall", new MeshRenderer { Mesh = mesh, Material = tiles, CastsShadow = false }) { Position = new Vector3(0, -0.31f, depth), Scale = new Vector3(0.5f) };
    }

    /// <summary>Builds the bath foam: high at the sides and low in front of the pet's chin.</summary>
    private static MeshRenderer Foam()
    {
        // The fixed seed gives the same foam on every visit. Adding or reordering random calls
        // below changes its whole shape.
        var random = new Random(5);
        Ball[] balls = [.. Enumerable.Range(0, 150).Select(number =>
        {
            var x = random.Range(-4f, 4f);
            // A parabola limits the height above -6.35: 0.35 in the middle, 1.23 at x = 4 or -4.
            var hill = 0.35f + 0.055f * x * x;
            return new Ball(new Vector3(x, -6.35f + hill * random.NextSingle(), 2.4f + 0.8f * random.NextSingle()), random.Range(0.16f, 0.3f) + 0.03f * MathF.Abs(x));
        })];
        var foam = new Balls(balls);
        foreach (var (number, ball) in balls.Index())
            foam.Set(number, ball.Centre, ball.Radius, Color.White);
        return new MeshRenderer { Mesh = foam.Mesh, Material = new Material(Shader.Clay) { Gloss = 0.5f, Glow = 0.2f }, CastsShadow = false };
    }
}
