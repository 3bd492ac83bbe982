using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Eggs;

/// <summary>
/// The foil on one half of the large egg; the other half is the same model rotated by 180 degrees. The parts "Strip1" to "Strip3" peel from the top. Their morph
/// targets "Peel1" to "Peel4" are keyframes at each quarter of the peel, to be blended in sequence.
/// </summary>
public static class Foil
{
    private const int Strips = 3, Steps = 4;
    private const float Above = 0.1f, Thickness = 0.07f, Sector = MathF.PI / Strips;

    /// <summary>The angle in radians by which a strip overlaps each neighbour.</summary>
    private const float Overlap = 0.06f;

    /// <summary>The y of the foil's top edge, the y down to which it peels, and the radius of the roll that the peeled foil forms.</summary>
    private const float Top = 3.36f, Lowest = -0.6f, Roll = 0.8f;

    public static readonly ModelRecipe Recipe = new("eggs/foil", () => new Model(
        [.. Enumerable.Range(0, Strips).Select(strip => new Part($"Strip{strip + 1}", Sheet(strip))
        {
            Gloss = 1, IsMasked = true, IsRoaming = true,
            Poses = [.. Enumerable.Range(1, Steps).Select(step => new Pose($"Peel{step}", p => Peeled(p, strip, (float)step / Steps) - p))],
        })]));

    /// <summary>One strip. It is so thin that it needs a grid wrapped around the egg, with wide cells along the foil and thin cells across it.</summary>
    private static Lump Sheet(int strip)
    {
        const float turn = 1 / Egg.HalfWidth;
        var grid = Box.Around(default, At((Sector / 2 + Overlap) / turn, Top, Thickness / 2));
        var sheet = new Shape(grid, p =>
        {
            var (radius, steepness) = (new Vector2(p.X, p.Z).Length(), (Skin(p.Y + 0.02f) - Skin(p.Y - 0.02f)).Length() / 0.04f);
            var height = (radius - Skin(p.Y).X) / steepness;
            var aside = (MathF.Abs(MathF.Atan2(p.X, p.Z) - Middle(strip)) - Sector / 2 - Overlap) * radius;
            var distance = MathF.Max(MathF.Max(MathF.Abs(height) - Thickness / 2 / steepness, aside), MathF.Abs(p.Y) - Top);
            return new Sample(distance, Egg.Print(p, isPrinted: height > 0 || p.Y > Egg.HalfHeight));
        });
        return new Lump(sheet, At(0.13f, 0.13f, 0.03f))
        {
            Warp = p =>
            {
                var (sin, cos) = MathF.SinCos(Middle(strip) + p.X * turn);
                var radius = MathF.Max(0.01f, Skin(p.Y).X + p.Z);
                return At(sin * radius, p.Y, cos * radius);
            },
        };
    }

    private static float Middle(int strip) => (strip - (Strips - 1) / 2f) * Sector;

    /// <summary>The position of a foil point during peeling. Points above the fold roll outwards; the strip keeps its length and width.</summary>
    private static Vector3 Peeled(Vector3 p, int strip, float progress)
    {
        var fold = float.Lerp(Top, Lowest, progress);
        if (p.Y <= fold)
            return p;
        var (angle, radius) = (MathF.Atan2(p.X, p.Z), new Vector2(p.X, p.Z).Length());
        var depth = Math.Clamp(radius - Skin(p.Y).X, -Thickness / 2, Thickness / 2);
        var (start, up) = (Skin(fold), Vector2.Normalize(Skin(fold + 0.02f) - Skin(fold - 0.02f)));
        var outwards = new Vector2(up.Y, -up.X);
        var roll = Roll * (1 + 0.12f * (strip - 1));
        var (sin, cos) = MathF.SinCos(Length(fold, p.Y) / roll);
        var place = start + up * (roll * sin) + outwards * (roll * (1 - cos)) + (outwards * cos - up * sin) * depth;
        var turned = Middle(strip) + (angle - Middle(strip)) * radius / MathF.Max(place.X, radius);
        return At(MathF.Sin(turned) * place.X, place.Y, MathF.Cos(turned) * place.X);
    }

    /// <summary>The foil's profile: returns the distance from the egg's axis (x) at a given height (y).</summary>
    private static Vector2 Skin(float y) => new(Egg.RadiusAt(y * Egg.HalfHeight / (Egg.HalfHeight + Above)) + Above - Thickness / 2, y);

    private static float Length(float from, float to)
    {
        const int pieces = 24;
        return Enumerable.Range(0, pieces).Sum(i => Vector2.Distance(Skin(float.Lerp(from, to, (float)i / pieces)), Skin(float.Lerp(from, to, (i + 1f) / pieces))));
    }
}
