using System.Numerics;
using Nubbix.Game.Vivarok.Customization;
using Workshop.Clay;
using Workshop.Models.Props;
using Workshop.Pictures;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Wardrobe;

/// <summary>The items of the bath captain outfit.</summary>
public static class BathCaptain
{
    /// <summary>A newspaper boat on a ring of foam.</summary>
    public static readonly ModelRecipe PaperBoat = Item.Hat("paperboat", () =>
    {
        var (paper, print, waterline) = (Colour(0xFFFBF0), Colour(0xC3BDD0), Colour(0x3F7FD6));
        var hull = Folded(paper, p => 0.62f * (1.1f - Math.Abs(p.X)) + 0.03f, new(-0.6f, -0.1f), new(0.6f, -0.1f), new(1.04f, 0.86f), new(0, 0.48f), new(-1.04f, 0.86f))
            .Paint((p, own) => Vector4.Lerp(own, waterline, Ramp(0.26f, 0.22f, p.Y - 0.08f * p.X * p.X)));
        var sail = Folded(paper, p => 0.22f * (1.65f - p.Y) + 0.02f, new(-0.56f, 0.4f), new(0.56f, 0.4f), new(0, 1.6f))
            .Paint((p, own) => Math.Abs(p.X) < 0.77f - 0.45f * p.Y ? Vector4.Lerp(own, print, Ramp(0.3f, 0.7f, MathF.Sin(p.Y * 42))) : own);
        return new Model(new Part("Boat",
            new Lump(hull, 0.045f),
            new Lump(sail, 0.04f),
            new Lump(Capsule(At(0, 1.5f, 0), At(0, 2.1f, 0), 0.03f, Wood), 0.03f),
            new Lump(Folded(Coral, _ => 0.035f, new(0, 1.7f), new(0, 2.1f), new(0.5f, 1.9f)), 0.03f),
            new Lump(Shape.Join(0.08f, [.. Item.Around(13, 0.76f, -0.16f).Select((at, i) => Ball(at, 0.18f + 0.03f * (i * 3 % 4 - 1.5f), White))]), 0.06f)) { Gloss = 0.1f });
    });

    public static readonly IReadOnlyList<ModelRecipe> Gull = Item.Brows("gull", () =>
    {
        var wings = Rope(White, new(-0.47f, 0.02f, 0.02f, 0.03f), new(-0.28f, 0.17f, 0.06f, 0.075f), new(0, 0.06f, 0.09f, 0.1f), new(0.28f, 0.17f, 0.06f, 0.075f), new(0.47f, 0.02f, 0.02f, 0.03f))
            .Paint((p, own) => Vector4.Lerp(own, Colour(0x5E6C93), Ramp(0.3f, 0.36f, Math.Abs(p.X))));
        return new Part("Brow",
            new Lump(wings, 0.03f),
            new Lump(Ball(At(0, 0.1f, 0.16f), 0.1f, White), 0.03f),
            new Lump(Capsule(At(0, 0.08f, 0.24f), At(0, 0.035f, 0.34f), 0.042f, 0.015f, Orange), 0.018f),
            new Lump(Ball(At(0.05f, 0.135f, 0.235f), 0.022f, Ink).Mirror(), 0.012f)) { Gloss = 0.3f };
    });

    public static readonly ModelRecipe Starfish = Item.Nose("starfish", () =>
    {
        var star = Effects.StarShape(Orange).Emboss(0.06f, _ => 0.3f).Scale(0.6f)
            .Paint((p, own) => Vector4.Lerp(own, Lemon, Ramp(0.16f, 0.34f, new Vector2(p.X, p.Y).Length()) * 0.55f));
        var warts = from ray in Enumerable.Range(0, 5)
                    from away in new[] { 0.17f, 0.24f }
                    select new Lump(Ball(At(0, away, 0.205f - away * 0.14f), 0.022f, Cream).Turn(z: ray * 72), 0.014f);
        return new Model(new Part("Starfish",
        [
            new(star.Move(0, 0, 0.1f), 0.028f),
            .. warts,
            new(Ball(At(0.05f, 0.035f, 0.215f), At(0.022f, 0.032f, 0.02f), Ink).Mirror(), 0.012f),
            Item.Smile(At(0, -0.06f, 0.222f), 0.045f, 0.025f, 0.013f),
        ]) { Gloss = 0.4f });
    });

    /// <summary>A beard of soap foam.</summary>
    public static readonly ModelRecipe Foam = Item.Chin("foam", () =>
    {
        (float X, float Y, float Size)[] heap =
        [
            (0, 0, 0.17f), (0.24f, 0.01f, 0.16f), (0.47f, 0.06f, 0.14f), (0.66f, 0.13f, 0.11f), (0.12f, -0.2f, 0.2f), (0.4f, -0.17f, 0.19f),
            (0.6f, -0.06f, 0.14f), (0, -0.4f, 0.2f), (0.26f, -0.4f, 0.18f), (0.1f, -0.62f, 0.15f), (0, -0.8f, 0.09f),
        ];
        (float X, float Y, float Size)[] bubbles = [(0.44f, -0.32f, 0.12f), (-0.5f, -0.14f, 0.1f), (-0.2f, -0.55f, 0.09f), (0.17f, -0.02f, 0.07f)];
        return new Model(
            new Part("Foam", 0.045f, Shape.Join(0.05f, [.. heap.Select(one => On(one, 0.08f, White).Mirror())])) { Gloss = 0.25f },
            new Part("Bubbles", [.. bubbles.Select(one => new Lump(On(one, 0.22f, Colour(0xA9E4FF)), one.Size * 0.3f))]) { Gloss = 1 });

        // the chin curves back on both sides
        static Shape On((float X, float Y, float Size) ball, float height, Vector4 colour) => Ball(At(ball.X, ball.Y, height - 0.17f * ball.X * ball.X), ball.Size, colour);
    });

    /// <summary>Three teeth, one of them gold.</summary>
    public static readonly ModelRecipe Treasure = Item.Teeth("treasure", () => new Model(new Part("Treasure",
        new Lump(Block(At(-0.33f, 0.1f, 0), At(0.13f, 0.24f, 0.08f), 0.06f, White).Turn(z: 5), 0.035f),
        new Lump(Block(At(0.04f, 0.03f, 0), At(0.16f, 0.27f, 0.08f), 0.06f, Colour(0xFFBE1F)), 0.035f),
        new Lump(Block(At(0.37f, 0.12f, 0), At(0.11f, 0.21f, 0.08f), 0.05f, White).Turn(z: -7), 0.035f)) { Gloss = 1 }));

    public static readonly PictureRecipe Card = new Outfit(SkinPaint.Sailor, EyePaint.Porthole, PaperBoat, Gull, Starfish, Foam, Treasure).Card("captain");

    /// <summary>A paper shape: a polygon in the xy plane, extruded to a half thickness that <paramref name="bulge"/> gives for each point.</summary>
    private static Shape Folded(Vector4 colour, Func<Vector2, float> bulge, params Vector2[] corners)
    {
        const float rounding = 0.03f;
        var (low, high) = (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
        var deepest = corners.Append((low + high) / 2).Max(bulge) + 0.3f;
        return new Shape(new Box(new Vector3(low, -deepest), new Vector3(high, deepest)), point =>
        {
            var flat = new Vector2(point.X, point.Y);
            var off = new Vector2(FromEdge(flat, corners), (Math.Abs(point.Z) - bulge(flat)) * 0.8f) + new Vector2(rounding);
            return new Sample(Vector2.Max(off, Vector2.Zero).Length() + Math.Min(Math.Max(off.X, off.Y), 0) - rounding, colour);
        });
    }

    /// <summary>The signed distance from a point to a polygon's outline, negative inside.</summary>
    private static float FromEdge(Vector2 point, Vector2[] corners)
    {
        var (nearest, isInside) = (float.MaxValue, false);
        for (var i = 0; i < corners.Length; i++)
        {
            var (from, to) = (corners[i], corners[(i + 1) % corners.Length]);
            var (edge, offset) = (to - from, point - from);
            nearest = Math.Min(nearest, (offset - edge * Math.Clamp(Vector2.Dot(offset, edge) / edge.LengthSquared(), 0, 1)).LengthSquared());
            if (from.Y > point.Y != to.Y > point.Y && point.X < edge.X * offset.Y / edge.Y + from.X)
                isInside = !isInside;
        }
        return isInside ? -MathF.Sqrt(nearest) : MathF.Sqrt(nearest);
    }
}
