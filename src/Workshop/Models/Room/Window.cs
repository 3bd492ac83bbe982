using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Room;

/// <summary>The window with its curtains, and the view through it by day and by night.</summary>
public static class Window
{
    public static readonly Vector3 Centre = At(-2.7f, 10.1f, Room.Wall);
    public const float Width = 2.35f, Height = 3.0f;
    private const float Far = Room.Wall - 3;

    public static IEnumerable<Part> Parts => [.. Frame, .. Day, .. Night];

    private static IEnumerable<Part> Frame
    {
        get
        {
            var frame = Block(Centre, At(Width + 0.35f, Height + 0.35f, 0.3f), 0.2f, White).Cut(0.12f, Block(Centre, At(Width - 0.12f, Height - 0.12f, 2), 0.35f, White));
            var bars = Block(Centre, At(0.11f, Height, 0.13f), 0.08f, White).Join(0.05f, Block(Centre + At(0, 0.3f, 0), At(Width, 0.11f, 0.13f), 0.08f, White));
            var sill = Block(Centre + At(0, -Height - 0.42f, 0.35f), At(Width + 0.75f, 0.16f, 0.5f), 0.13f, White);
            yield return new Part("Window", new Lump(frame, 0.12f), new Lump(bars, 0.085f), new Lump(sill, At(0.3f, 0.07f, 0.07f))) { Gloss = 0.35f };

            var rod = Centre + At(0, Height + 0.85f, 1.2f);
            yield return new Part("CurtainRod", new Lump(Capsule(rod - At(4.0f, 0, 0), rod + At(4.0f, 0, 0), 0.1f, Wood), At(0.4f, 0.05f, 0.05f)),
                new Lump(Ball(rod + At(4.1f, 0, 0), 0.24f, Wood), 0.06f)) { Gloss = 0.4f };
            yield return new Part("Curtains", new Lump(Curtain(rod - At(3.15f, 0, 0), 1), At(0.08f, 0.16f, 0.08f)), new Lump(Curtain(rod + At(3.15f, 0, 0), -1), At(0.08f, 0.16f, 0.08f))) { Gloss = 0.05f };
        }
    }

    /// <summary>A pleated curtain, gathered towards the outer side two thirds of the way down.</summary>
    private static Shape Curtain(Vector3 top, int inward)
    {
        const float length = 7.6f;
        var cloth = Block(At(0, -length / 2, 0), At(0.95f, length / 2, 0.24f), 0.2f, Coral)
            .Emboss(0.1f, p => MathF.Sin(p.X * 8.2f))
            .Paint((p, colour) => Vector4.Lerp(colour, Colour(0xFFA08E), 0.5f + 0.5f * MathF.Sin(p.X * 8.2f)));
        return cloth.Bend(Box.Around(At(0, -length / 2, 0), At(1.15f, length / 2 + 0.15f, 0.36f)), p =>
        {
            var width = 1 - 0.42f * MathF.Exp(-MathF.Pow((p.Y + 5.2f) / 1.5f, 2));
            return At((p.X + inward * (1 - width)) / width, p.Y, p.Z);
        }).Move(top.X, top.Y + 0.12f, top.Z);
    }

    private static IEnumerable<Part> Day
    {
        get
        {
            var sky = Backdrop((p, _) => Vector4.Lerp(Colour(0xD9F3FF), Colour(0x86D2FA), Ramp(6.5f, 14, p.Y)));
            yield return new Part("DaySky", new Lump(sky, At(1, 0.5f, 0.3f)),
                new Lump(Ball(At(-4.6f, 5.9f, Far + 0.7f), At(3.4f, 2.6f, 0.9f), Colour(0x9BDD83)), 0.3f),
                new Lump(Ball(At(0.3f, 5.6f, Far + 1.1f), At(3.3f, 2.2f, 0.9f), Colour(0x78CB74)), 0.3f),
                new Lump(Cloud.Move(-4.3f, 11.9f, Far + 0.9f), 0.12f),
                new Lump(Cloud.Scale(0.8f).Move(-0.6f, 10.6f, Far + 0.9f), 0.12f)) { Gloss = 0.05f, Glow = 0.9f };
        }
    }

    /// <summary>The night view. It lies behind the day view, which covers it while both are visible.</summary>
    private static IEnumerable<Part> Night
    {
        get
        {
            const float far = Far - 2.2f;
            var sky = Backdrop((p, _) => Vector4.Lerp(Colour(0x6A6FD0), Colour(0x2C2F7C), Ramp(6.5f, 14, p.Y))).Move(0, 0, far - Far);
            var moon = Ball(At(0, 0, 0), At(0.95f, 0.95f, 0.3f), Colour(0xFFF0B8)).Cut(0.06f, Ball(At(0.48f, 0.26f, 0), At(0.78f, 0.78f, 1), Colour(0xFFF0B8)));
            yield return new Part("NightSky", new Lump(sky, At(1, 0.5f, 0.3f)),
                new Lump(Ball(At(-4.6f, 5.7f, far + 0.4f), At(3.4f, 2.6f, 0.6f), Colour(0x3D5A94)), 0.3f),
                new Lump(Ball(At(0.3f, 5.4f, far + 0.5f), At(3.3f, 2.2f, 0.6f), Colour(0x314A82)), 0.3f)) { Gloss = 0.05f, Glow = 0.7f };
            yield return new Part("MoonAndStars", [new Lump(moon.Move(-1.2f, 11.9f, far + 0.5f), 0.07f),
                .. StarPlaces.Select(star => new Lump(Star.Scale(star.Z).Move(star.X, star.Y, far + 0.4f), 0.05f))]) { Glow = 1, Parent = "NightSky" };
        }
    }

    private static Shape Backdrop(Func<Vector3, Vector4, Vector4> colour) => Block(At(Centre.X, 9.5f, Far - 0.5f), At(6.5f, 6.5f, 0.5f), 0.1f, White).Paint(colour);

    private static Shape Cloud => Shape.Join(0.25f,
        Ball(Vector3.Zero, At(0.72f, 0.5f, 0.3f), White), Ball(At(-0.7f, -0.16f, 0), At(0.52f, 0.34f, 0.26f), White), Ball(At(0.72f, -0.14f, 0), At(0.56f, 0.36f, 0.26f), White));

    public static Shape Star => Shape.Join(0.12f, [.. Enumerable.Range(0, 5).Select(ray =>
    {
        var (sin, cos) = MathF.SinCos(ray * MathF.Tau / 5);
        return Capsule(Vector3.Zero, At(sin * 0.8f, cos * 0.8f, 0), 0.34f, 0.12f, Colour(0xFFE9A0));
    })]);

    private static readonly Vector3[] StarPlaces = [At(-4.8f, 12.4f, 0.24f), At(-3.4f, 10.9f, 0.17f), At(-5.1f, 10.2f, 0.15f), At(-2.3f, 12.9f, 0.15f), At(-0.3f, 10.2f, 0.2f), At(-1.8f, 9.5f, 0.13f), At(-4.0f, 9.2f, 0.17f)];
}
