using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Cast;

/// <summary>Builds an open, laughing mouth on a friend's skin, with morph targets for closed, round and frowning.</summary>
public static class Mouth
{
    private static readonly Vector4 Inside = Colour(0x7A1F3D), Tongue = Colour(0xFF7C97);

    public static Part On(Shape skin, float y, float width, float height, int teeth = 1)
    {
        var at = skin.Front(0, y);
        var lips = Moon(width, height, Inside);
        var tongue = Ball(at - At(0, height * 0.95f, 0), At(width * 0.55f, height * 0.45f, 0.4f), Tongue).Within(0.01f, Moon(width - 0.03f, height - 0.03f, Tongue));
        return new Part("Mouth",
        [
            new Lump(Layer(skin, lips, 0.035f), width * 0.065f),
            new Lump(Layer(skin, tongue, 0.055f), width * 0.06f),
            .. Enumerable.Range(0, teeth).Select(tooth => new Lump(Layer(skin, Tooth(tooth), 0.08f), width * 0.05f)),
        ])
        {
            Gloss = 0.6f, Pivot = at, Parent = "Body",
            Poses = [Shaped("MouthClosed", 0.9f, 0.09f, 0.5f), Shaped("MouthRound", 0.45f, 0.55f, 0), Shaped("Frown", 0.75f, 0.09f, -0.5f)],
        };

        Shape Moon(float wide, float high, Vector4 colour) =>
            Ball(at, At(wide, high, 0.4f), colour).Within(high * 0.25f, Block(at - At(0, high * 1.4f, 0), At(wide * 2, high * 1.5f, 1), 0.02f, colour));

        Shape Tooth(int number)
        {
            var x = teeth == 1 ? 0.2f : (number - (teeth - 1) / 2f) * 0.62f;
            return Block(at + At(x * width, -height * 0.12f, 0), At(width * 0.16f, height * 0.2f, 0.3f), width * 0.07f, Palette.White);
        }

        // in a morph target the lips slide over the skin, while the tongue and teeth, which stick out further, sink into the skin
        Pose Shaped(string name, float wide, float open, float bow) => new(name, point =>
        {
            var across = Math.Clamp((point.X - at.X) / width, -1, 1);
            var middle = -height * MathF.Sqrt(1 - across * across) / 2;
            var to = skin.Front(point.X * wide, at.Y + height * (bow * across * across - 0.4f) + (point.Y - at.Y - middle) * 2 * open);
            var above = point.Z - skin.Front(point.X, point.Y).Z;
            to.Z += above > 0.045f ? above - 0.1f : above;
            return to - point;
        });
    }

    /// <summary>A thin layer on the skin, only where the skin is inside <paramref name="stamp"/>. It is hollow so that no triangles are wasted inside the body.</summary>
    private static Shape Layer(Shape skin, Shape stamp, float height) =>
        stamp.Within(0.012f, skin.Emboss(height, _ => 1)).Cut(0.012f, skin.Emboss(0.05f, _ => -1));
}
