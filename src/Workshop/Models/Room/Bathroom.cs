using System.Numerics;
using Workshop.Clay;
using Workshop.Models.Props;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Room;

/// <summary>The bathroom. The game applies a tile material to the parts "Tiles" and "Floor".</summary>
public static class Bathroom
{
    private const float Wall = -8;
    private static readonly Vector3 Porthole = At(-3.55f, 9.75f, Wall + 0.15f);

    public static readonly ModelRecipe Recipe = new("room/bathroom", () => new Model([.. Shell, .. Window, .. Shelf, .. Towel]) { OcclusionReach = 2.2f });

    private static IEnumerable<Part> Shell
    {
        get
        {
            var hole = Ball(Porthole, At(1.65f, 1.65f, 4), White);
            yield return new Part("Tiles", new Lump(Block(At(0, 1.4f, Wall - 0.5f), At(15, 5.9f, 0.5f), 0.05f, White), At(0.9f, 0.5f, 0.3f))) { Gloss = 0.5f };
            yield return new Part("Paint", new Lump(Block(At(0, 15, Wall - 0.55f), At(15, 7.8f, 0.5f), 0.05f, Colour(0xFFE9DC)).Cut(0.05f, hole), At(0.3f, 0.3f, 0.3f))) { Gloss = 0.02f };
            yield return new Part("Trim",
                new Lump(Capsule(At(-15, 7.35f, Wall + 0.05f), At(15, 7.35f, Wall + 0.05f), 0.24f, Colour(0xFFF1E0)), At(1.2f, 0.07f, 0.07f)),
                new Lump(Capsule(At(-15, 6.78f, Wall + 0.02f), At(15, 6.78f, Wall + 0.02f), 0.13f, Coral), At(1.2f, 0.05f, 0.05f))) { Gloss = 0.6f };
            yield return new Part("Floor", new Lump(Block(At(0, -0.25f, 6), At(15, 0.25f, 14.5f), 0.05f, White), At(0.8f, 0.25f, 0.8f))) { Gloss = 0.4f };
        }
    }

    private static IEnumerable<Part> Window
    {
        get
        {
            yield return new Part("Porthole",
                new Lump(Ring(default, 1.68f, 0.25f, White).Turn(x: 90).Move(Porthole.X, Porthole.Y, Porthole.Z), 0.09f),
                new Lump(Capsule(Porthole - At(0, 1.6f, 0), Porthole + At(0, 1.6f, 0), 0.08f, White), 0.06f),
                new Lump(Capsule(Porthole - At(1.6f, 0, 0), Porthole + At(1.6f, 0, 0), 0.08f, White), 0.06f)) { Gloss = 0.5f };
            var sky = Block(At(Porthole.X, Porthole.Y, Wall - 2.6f), At(4, 4, 0.3f), 0.1f, White)
                .Paint((p, _) => Vector4.Lerp(Colour(0xD9F3FF), Colour(0x86D2FA), Ramp(7.5f, 12.5f, p.Y)));
            var cloud = Shape.Join(0.2f,
                Ball(default, At(0.6f, 0.42f, 0.25f), White), Ball(At(-0.6f, -0.12f, 0), At(0.42f, 0.28f, 0.2f), White), Ball(At(0.6f, -0.1f, 0), At(0.45f, 0.3f, 0.2f), White));
            yield return new Part("Sky",
                new Lump(sky, At(0.6f, 0.4f, 0.2f)),
                new Lump(Ball(At(Porthole.X - 1.2f, 7.5f, Wall - 1.8f), At(2.4f, 1.8f, 0.5f), Colour(0x9BDD83)), 0.2f),
                new Lump(Ball(At(Porthole.X + 1.6f, 7.2f, Wall - 1.6f), At(2.2f, 1.6f, 0.5f), Colour(0x78CB74)), 0.2f),
                new Lump(cloud.Move(Porthole.X + 0.5f, 10.3f, Wall - 1.6f), 0.09f)) { Gloss = 0.05f, Glow = 0.9f };
        }
    }

    private static IEnumerable<Part> Shelf
    {
        get
        {
            var at = At(4.35f, 9.0f, Wall + 0.85f);
            var bottle = at + At(-1.2f, 0, 0);
            yield return new Part("Board",
                new Lump(Block(at, At(2.1f, 0.14f, 0.8f), 0.12f, Wood), At(0.25f, 0.06f, 0.1f)),
                new Lump(Block(at + At(-1.3f, -0.35f, -0.3f), At(0.12f, 0.35f, 0.4f), 0.1f, Wood), 0.07f),
                new Lump(Block(at + At(1.3f, -0.35f, -0.3f), At(0.12f, 0.35f, 0.4f), 0.1f, Wood), 0.07f)) { Gloss = 0.35f };
            yield return new Part("Bottle",
                new Lump(Capsule(bottle + At(0, 0.5f, 0), bottle + At(0, 1.1f, 0), 0.38f, 0.33f, Rose), 0.06f),
                new Lump(Capsule(bottle + At(0, 1.5f, 0), bottle + At(0, 1.7f, 0), 0.17f, White), 0.045f),
                new Lump(Effects.HeartShape(White).Scale(0.42f).Move(bottle.X, bottle.Y + 0.8f, bottle.Z + 0.36f), 0.035f)) { Gloss = 0.75f };
            yield return new Part("Towels", RolledUp(at + At(-0.25f, 0.5f, 0), Mint), RolledUp(at + At(0.57f, 0.5f, 0), Coral), RolledUp(at + At(0.16f, 1.2f, 0), Violet)) { Gloss = 0.02f };
        }
    }

    /// <summary>A rolled towel with a spiral painted on its ends.</summary>
    private static Lump RolledUp(Vector3 at, Vector4 colour)
    {
        var roll = Disc(default, 0.4f, 0.6f, 0.12f, colour).Paint((p, own) =>
        {
            var turns = MathF.Atan2(p.Z, p.X) + 34 * MathF.Sqrt(p.X * p.X + p.Z * p.Z);
            var isEnd = Ramp(0.5f, 0.56f, MathF.Abs(p.Y));
            return Vector4.Lerp(own, White, 0.55f * isEnd * Ramp(0.3f, 0.8f, 0.5f + 0.5f * MathF.Sin(turns)));
        });
        return new Lump(roll.Turn(x: 90).Move(at.X, at.Y, at.Z), 0.04f);
    }

    private static IEnumerable<Part> Towel
    {
        get
        {
            var rail = At(-4.35f, 6.0f, Wall + 0.75f);
            var cloth = Block(default, At(0.95f, 1.75f, 0.2f), 0.19f, Mint).Emboss(0.05f, p => MathF.Sin(p.X * 7))
                .Paint((p, own) => Vector4.Lerp(own, White, Ramp(0.17f, 0.1f, MathF.Abs(p.Y + 1.25f)) + Ramp(0.1f, 0.04f, MathF.Abs(p.Y + 0.85f))));
            yield return new Part("Towel", new Lump(cloth.Move(rail.X, rail.Y - 1.5f, rail.Z), 0.065f)) { Gloss = 0.02f };
            yield return new Part("Rail",
                new Lump(Capsule(rail - At(2.2f, 0, 0), rail + At(1.3f, 0, 0), 0.12f, Wood), At(0.3f, 0.05f, 0.05f)),
                new Lump(Ball(rail + At(1.35f, 0, 0), 0.2f, Wood), 0.05f)) { Gloss = 0.4f };
        }
    }
}
