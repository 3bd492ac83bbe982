using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Cast;

/// <summary>Builds a friend's large glossy eyes, which rotate and scale around their centres, and their lids.</summary>
public static class Eyes
{
    private static readonly Vector4 White = Colour(0xFFFFFF);

    /// <summary>Builds two eyes, or a single one if x is 0. <paramref name="inward"/> moves the pupils towards the nose, which looks friendly.</summary>
    public static IEnumerable<Part> On(Shape skin, float x, float y, float radius, float inward = 0.1f, float iris = 0.66f, Vector4? lids = null)
    {
        (string Name, int Side)[] sides = x == 0 ? [("LeftEye", 0)] : [("LeftEye", 1), ("RightEye", -1)];
        var eyes = sides.Select(eye => skin.Front(eye.Side * x, y) - At(0, 0, radius / 2)).ToArray();
        foreach (var ((name, side), eye) in sides.Zip(eyes))
            yield return Eye(name, eye, radius, iris, squint: -side * inward);

        var colour = (lids ?? skin.At(skin.Front(x, y + radius)).Colour) * new Vector4(0.93f, 0.93f, 0.93f, 1);
        yield return new Part("Lids", [.. eyes.Select(eye => new Lump(Lid(eye, radius * 1.14f, colour), radius * 0.12f))])
        {
            Gloss = 0.3f, Pivot = eyes[0] with { X = 0 }, Parent = "Body", IsRoaming = true,
        };
    }

    private static Part Eye(string name, Vector3 eye, float radius, float iris, float squint)
    {
        return new Part(name,
            new Lump(Ball(eye, radius, White), radius * 0.22f),
            new Lump(Spot(squint, 0.02f, iris, 1.045f, Palette.Ink), radius * 0.085f),
            new Lump(Spot(squint + 0.2f, 0.26f, 0.24f, 1.09f, White), radius * 0.06f),
            new Lump(Spot(squint - 0.24f, -0.2f, 0.12f, 1.09f, White), radius * 0.045f)) { Gloss = 0.9f, Pivot = eye, Parent = "Body" };

        // a round spot on the eyeball, such as the pupil; width is its radius and height its surface's distance from the eye's centre, in eye radii
        Shape Spot(float x, float y, float width, float height, Vector4 colour)
        {
            var at = eye + At(x, y, 0) * radius;
            return Capsule(at + At(0, 0, radius * 0.75f), at + At(0, 0, radius * 1.6f), width * radius, colour)
                .Within(radius * 0.03f, Ball(eye, radius * height, colour))
                .Cut(radius * 0.02f, Ball(eye, radius * 0.88f, colour));
        }
    }

    /// <summary>An eyelid: a hemisphere that covers the back of the eyeball while the eye is open. Its leading edge is dark, like lashes.</summary>
    private static Shape Lid(Vector3 eye, float radius, Vector4 colour) =>
        Ball(eye, radius, colour).Within(0.015f, Block(eye - At(0, 0, 1), At(1, 1, 1), 0.01f, colour))
            .Paint((point, own) => Vector4.Lerp(own, Palette.Ink, Ramp(-0.4f, -0.3f, (point.Z - eye.Z) / radius) * Ramp(0.1f, 0.4f, (point.Y - eye.Y) / radius)));
}
