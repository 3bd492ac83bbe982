using System.Numerics;
using Workshop.Clay;
using Workshop.Models.Props;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Pictures;

/// <summary>The parts of the fortune wheel. The game draws the wheel's face, adds the rewards and spins it.</summary>
public static class Fair
{
    private static readonly Vector4 Wood = Colour(0x8A63F2);

    public static IEnumerable<PictureRecipe> All =>
    [
        new("fair/rim", new Photo(Rim, 1000) { Turn = default, Margin = 0 }.Take),
        new("fair/hub", new Photo(Hub, 360) { Turn = default, Margin = 0 }.Take),
        new("fair/pointer", new Photo(Pointer, 220) { Turn = default, Margin = 0.01f }.Take),
        new Diorama(1080, 900, new Figure(Stage) { IsGround = true }, new Figure(Stand)) { Middle = At(0, 2.3f, 0), Span = 6, Above = 13 }.Recipe("fair/stand"),
    ];

    /// <summary>The round stage under the wheel, with the shadow of the pet that stands on it. It is wider than the picture.</summary>
    private static readonly ModelRecipe Stage = new("fair/stage", () => new Model(new Part("Stage",
        new Lump(Disc(At(0, -0.22f, 0), 5.6f, 0.22f, 0.16f, Colour(0xFFF6E8)).Paint(PetShadow), At(0.12f, 0.09f, 0.12f)), new Lump(Ring(At(0, -0.2f, 0), 5.6f, 0.2f, Wood), 0.11f),
            new Lump(Ring(default, 4.7f, 0.06f, Rose), 0.06f)) { Gloss = 0.3f }));

    /// <summary>The wheel's pole. Its top is cut off by the picture's upper edge.</summary>
    private static readonly ModelRecipe Stand = new("fair/stand", () => new Model(new Part("Stand",
        new Lump(Capsule(At(0, 0.2f, 0), At(0, 7, 0), 0.42f, 0.34f, Wood), 0.09f), new Lump(Ring(At(0, 1.4f, 0), 0.4f, 0.1f, White), 0.05f), new Lump(Ring(At(0, 3.5f, 0), 0.37f, 0.1f, White), 0.05f),
            new Lump(Ball(At(0, 0.1f, 0), At(0.78f, 0.34f, 0.7f), Wood), 0.08f)) { Gloss = 0.5f }) { OcclusionReach = 0.8f });

    private static Vector4 PetShadow(Vector3 p, Vector4 own) => Vector4.Lerp(Colour(0xB3A0BC), own, Ramp(0.4f, 1.25f, new Vector2((p.X + 1.68f) / 1.5f, (p.Z + 0.95f) / 1.05f).Length()));

    private static Model Rim() => new(new Part("Rim",
        new Lump(Ring(default, 3.2f, 0.25f, Wood).Turn(x: 90).Move(0, 0, 0.1f), 0.08f), new Lump(Ring(default, 2.98f, 0.12f, White).Turn(x: 90).Move(0, 0, 0.2f), 0.05f)) { Gloss = 0.6f }) { OcclusionReach = 0.3f };

    private static Model Hub() => new(new Part("Hub",
        new Lump(Ball(At(0, 0, 0.12f), At(1.02f, 1.02f, 0.42f), Coral), 0.06f), new Lump(Ring(default, 1.04f, 0.13f, White).Turn(x: 90).Move(0, 0, 0.2f), 0.06f),
        new Lump(Effects.StarShape(Lemon).Scale(1.25f).Move(0, 0, 0.5f), 0.06f)) { Gloss = 0.7f }) { OcclusionReach = 0.4f };

    /// <summary>The pointer, with its tip facing down.</summary>
    private static Model Pointer() => new(new Part("Pointer",
        new Lump(Arrow(0.25f, 0.2f, White), 0.05f), new Lump(Arrow(0.14f, 0.13f, Colour(0xFF5A66)).Move(0, 0, 0.13f), 0.035f),
        new Lump(Ball(At(0, -0.05f, 0.3f), At(0.14f, 0.14f, 0.08f), White), 0.03f)) { Gloss = 0.8f }) { OcclusionReach = 0.3f };

    /// <summary>A rounded triangle that points down.</summary>
    private static Shape Arrow(float radius, float thickness, Vector4 colour)
    {
        Vector2[] corners = [new(-0.32f, 0.1f), new(0.32f, 0.1f), new(0, -0.6f)];
        return new Shape(Box.Around(At(0, -0.25f, 0), At(0.35f + radius, 0.4f + radius, thickness)), p =>
        {
            var flat = new Vector2(p.X, p.Y);
            var (beside, isInside) = (float.MaxValue, true);
            for (var i = 0; i < 3; i++)
            {
                var (from, side) = (corners[i], corners[(i + 1) % 3] - corners[i]);
                var along = Math.Clamp(Vector2.Dot(flat - from, side) / side.LengthSquared(), 0, 1);
                beside = Math.Min(beside, (flat - from - along * side).Length());
                isInside &= side.X * (flat.Y - from.Y) - side.Y * (flat.X - from.X) < 0;
            }
            var edge = new Vector2((isInside ? -beside : beside) - radius + thickness, MathF.Abs(p.Z));
            return new Sample(new Vector2(Math.Max(edge.X, 0), edge.Y).Length() - thickness, colour);
        });
    }
}
