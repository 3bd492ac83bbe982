using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Eggs;

/// <summary>
/// The chocolate shell under the foil, with a diamond pattern that breaks along its grooves. The parts "Group1-1" to "Group4-4" are its pieces; each hammer blow
/// drops one group. The first group faces the player, and the others follow at 90 degree steps.
/// </summary>
public static class Chocolate
{
    private const float Thickness = 0.34f;

    /// <summary>The groove pattern's frequencies: its phase advances by <c>Around</c> radians per radian around the egg, and by <c>Up</c> radians per unit of height.</summary>
    private const float Around = 4, Up = 1.7f;

    /// <summary>Beyond this distance above or below the centre, the shell is a single end cap.</summary>
    private const float Cap = 2.5f;
    private const float RowHeight = MathF.Tau / Up / 2;

    public static readonly ModelRecipe Recipe = new("eggs/chocolate", () => new Model([.. Enumerable.Range(0, 4).SelectMany(Group)]));

    /// <summary>The pieces of one group: a diamond of the middle row, and its upper right and lower right neighbours. The last two groups also include an end cap.</summary>
    private static IEnumerable<Part> Group(int group)
    {
        var angle = group * 90f;
        List<(Shape Mould, Vector3 Middle)> pieces =
        [
            (Diamond(angle, 0), On(angle, 0)),
            (Diamond(angle + 45, 1), On(angle + 45, RowHeight * 0.8f)),
            (Diamond(angle + 45, -1), On(angle + 45, -RowHeight * 0.8f)),
        ];
        if (group >= 2)
        {
            var end = group == 2 ? 1 : -1;
            pieces.Add((End(end), At(0, end * (Egg.HalfHeight - 0.3f), 0)));
        }
        return pieces.Select((piece, i) => new Part($"Group{group + 1}-{i + 1}", 0.11f, Shell.Within(0.03f, piece.Mould)) { Gloss = 0.45f, Pivot = piece.Middle, IsRoaming = true });
    }

    /// <summary>The hollow shell: dark outside, lighter on broken edges, caramel inside.</summary>
    private static Shape Shell => Egg.Form(0, Colour(0x5E3322)).Emboss(0.12f, Relief).Paint((p, own) => Vector4.Lerp(own, Colour(0x7E4629), Ramp(-1, 3.2f, p.Y) * 0.6f))
        .Cut(0.05f, Egg.Form(-Thickness, Colour(0x8A4F2E))).Paint((p, own) => Egg.Form(0.06f - Thickness, own).At(p).Distance < 0 ? Colour(0xE9A552) : own);

    private static float Relief(Vector3 p)
    {
        var around = MathF.Atan2(p.X, p.Z);
        var (a, b) = (MathF.Sin(Around * around + Up * p.Y), MathF.Sin(Around * around - Up * p.Y));
        var furrow = MathF.Exp(-a * a / 0.1f) + MathF.Exp(-b * b / 0.1f);
        return 0.5f - MathF.Min(1, furrow) * Ramp(0.2f, 0.9f, At(p.X, 0, p.Z).Length());
    }

    /// <summary>The region of one piece: a diamond that is one period of the groove pattern wide and high.</summary>
    private static Shape Diamond(float angle, int row) => new(Reach, p =>
    {
        var (aside, above) = (Around * AngleFrom(angle, p), Up * (p.Y - row * RowHeight));
        var steepness = new Vector2(Around / MathF.Max(0.3f, At(p.X, 0, p.Z).Length()), Up).Length();
        var inside = (MathF.Abs(aside) + MathF.Abs(above) - MathF.PI) / steepness;
        return new Sample(MathF.Max(inside, MathF.Abs(p.Y) - Cap) + 0.002f, Palette.Chocolate);
    });

    /// <summary>The region of an end cap, including the gaps between the adjacent diamonds.</summary>
    private static Shape End(int side) => new(Reach, p =>
    {
        var nearest = Enumerable.Range(0, 4).Min(i => Diamond(i * 90, 2 * side).At(p with { Y = Math.Clamp(p.Y, -Cap + 0.01f, Cap - 0.01f) }).Distance);
        return new Sample(MathF.Min(nearest, Cap - p.Y * side) + 0.002f, Palette.Chocolate);
    });

    private static Box Reach => Box.Around(default, At(3, 3.6f, 3));

    private static float AngleFrom(float degrees, Vector3 p)
    {
        var offset = MathF.Atan2(p.X, p.Z) - float.DegreesToRadians(degrees);
        return offset - MathF.Tau * MathF.Round(offset / MathF.Tau);
    }

    /// <summary>A point midway through the shell's wall, at the given angle and height.</summary>
    private static Vector3 On(float degrees, float y)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        var radius = Egg.RadiusAt(y) - Thickness / 2;
        return At(sin * radius, y, cos * radius);
    }
}
