using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Dance;

/// <summary>Scenery of the dance game. It faces +Z.</summary>
public static class Hall
{
    private static readonly Vector4 Violet = Colour(0x5A3FC4), Pink = Colour(0xFF8CC4);

    /// <summary>
    /// Floor tiles, each two units wide, covering the camera's view. A tile's vertex colour (red, green, blue or black) is a mask that selects one of four light
    /// colours. Adjacent tiles always get different ones.
    /// </summary>
    public static readonly ModelRecipe Floor = new("dance/floor", () =>
    {
        Vector4[] lights = [new(1, 0, 0, 1), new(0, 1, 0, 1), new(0, 0, 1, 1), new(0, 0, 0, 1)];
        var (random, tiles, behind) = (new Random(4), new List<Lump>(), new int[7]);
        for (var z = -4; z <= 2; z++)
        {
            for (var x = 0; x < behind.Length; x++)
            {
                var light = random.Next(4);
                while (light == behind[x] || x > 0 && light == behind[x - 1])
                    light = (light + 1) % 4;
                behind[x] = light;
                tiles.Add(new Lump(Block(At(2 * (x - 3), -0.2f, 2 * z), At(0.96f, 0.2f, 0.96f), 0.14f, lights[light]), 0.16f));
            }
        }
        return new Model(new Part("Floor", tiles) { Gloss = 0.7f, IsMasked = true }) { OcclusionReach = 0.3f };
    });

    /// <summary>A disco ball that hangs from y = 0 and rotates around its centre.</summary>
    public static readonly ModelRecipe DiscoBall = new("dance/disco-ball", () =>
    {
        var centre = At(0, -2.6f, 0);
        const float radius = 1.35f;
        Vector4[] mirrors = [Colour(0xF4F1FF), Colour(0xBFE6FF), Colour(0xFFC9EC), Colour(0xD9D2FF), Colour(0xFFFFFF), Colour(0xA9D4FF), Colour(0xFFE9B8)];
        var ball = Ball(centre, radius, White)
            .Emboss(0.05f, point => -MathF.Pow(2 * Facet(point - centre).Edge, 8))
            .Paint((point, _) => mirrors[Facet(point - centre).Number % mirrors.Length]);
        return new Model(
            new Part("Ball", new Lump(ball, 0.055f)) { Gloss = 1, Pivot = centre },
            new Part("Rope",
                new Lump(Capsule(At(0, 4, 0), At(0, -1.3f, 0), 0.07f, Honey), At(0.04f, 0.3f, 0.04f)),
                new Lump(Disc(At(0, -1.27f, 0), 0.3f, 0.12f, 0.08f, Honey), 0.05f)) { Gloss = 0.6f }) { OcclusionReach = 0.2f };
    });

    public static readonly ModelRecipe Speaker = new("dance/speaker", () => new Model(new Part("Speaker",
        [new Lump(Block(At(0, 2.1f, 0), At(1.2f, 2.1f, 0.95f), 0.3f, Violet), 0.16f), .. Cone(1.35f, 0.88f), .. Cone(3.25f, 0.58f)]) { Gloss = 0.4f }) { OcclusionReach = 0.6f });

    /// <summary>A pleated curtain that hangs from y = 0 and is gathered towards +X.</summary>
    public static readonly ModelRecipe Curtain = new("dance/curtain", () =>
    {
        const float length = 17;
        static float Fold(Vector3 point) => MathF.Sin(point.X * 5.4f);
        var cloth = Block(At(0, -length / 2, 0), At(2.1f, length / 2, 0.4f), 0.3f, Pink)
            .Emboss(0.2f, Fold).Paint((point, _) => Vector4.Lerp(Colour(0xC9337F), Colour(0xFF6FB0), 0.5f + 0.5f * Fold(point)))
            .Bend(Box.Around(At(0, -length / 2, 0), At(2.5f, length / 2 + 0.2f, 0.7f)), point =>
            {
                var width = 1 - 0.5f * MathF.Exp(-MathF.Pow((point.Y + 11.5f) / 3.2f, 2));
                return At((point.X - (1 - width) * 2) / width, point.Y, point.Z);
            });
        return new Model(new Part("Curtain", new Lump(cloth, At(0.12f, 0.4f, 0.12f))) { Gloss = 0.1f });
    });

    /// <summary>A spotlight at the origin that points along -Y.</summary>
    public static readonly ModelRecipe Spot = new("dance/spot", () => new Model(new Part("Spot",
        new Lump(Capsule(At(0, 0.9f, 0), At(0, 0.2f, 0), 0.34f, 0.55f, Violet).Within(0.05f, Block(At(0, 5, 0), At(3, 4.95f, 3), 0.05f, White)), 0.08f),
        new Lump(Ring(At(0, 0.1f, 0), 0.52f, 0.1f, Honey), 0.05f),
        new Lump(Disc(At(0, 0.06f, 0), 0.45f, 0.08f, 0.05f, Colour(0xFFF7D0)), 0.07f)) { Gloss = 0.4f }) { OcclusionReach = 0.4f });

    private static IEnumerable<Lump> Cone(float y, float radius) =>
    [
        new(Ring(default, radius, 0.13f, Pink).Turn(x: 90).Move(0, y, 0.95f), 0.07f),
        new(Disc(default, radius, 0.08f, 0.05f, Colour(0x3A2A8C)).Turn(x: 90).Move(0, y, 0.95f), 0.09f),
        new(Ball(At(0, y, 0.98f), At(radius * 0.45f, radius * 0.45f, 0.2f), Honey), 0.06f),
    ];

    /// <summary>
    /// Finds the disco ball's mirror tile in a direction from the ball's centre. Returns the position on the tile, from 0 (centre) to 0.5 (edge), and the tile's
    /// number.
    /// </summary>
    private static (float Edge, int Number) Facet(Vector3 direction)
    {
        const int rows = 13;
        var up = MathF.Acos(Math.Clamp(direction.Y / direction.Length(), -1, 1)) / MathF.PI * rows;
        var row = (int)up;
        var count = Math.Max(3, (int)(2 * rows * MathF.Sin((row + 0.5f) / rows * MathF.PI)));
        var round = (MathF.Atan2(direction.X, direction.Z) / MathF.Tau + 0.5f) * count;
        return (Math.Max(Math.Abs(up - row - 0.5f), Math.Abs(round - MathF.Floor(round) - 0.5f)), row * 7 + (int)round * 3);
    }
}
