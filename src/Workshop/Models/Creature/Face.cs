using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Creature;

/// <summary>The separate parts of the pet's face, animated by rotation: eyes, lids, brows, jaws and tongue.</summary>
public static class Face
{
    private const float EyeRadius = 0.78f, IrisRadius = 0.5f;
    private static readonly Vector4 Skin = new(0, 0, 0, 1), EyeWhite = Colour(0xFFFFFF), Gum = Colour(0xF0708A), TongueRed = Colour(0xFF7C97), ToothWhite = Colour(0xFFFDF4);

    public static IEnumerable<Part> Parts => [.. Side("Left", 1), .. Side("Right", -1), .. Mouth];

    /// <summary>The eye, lids and brow of one side. Left and right are from the pet's point of view.</summary>
    private static IEnumerable<Part> Side(string side, int sign)
    {
        var eye = EyeCentre(sign);
        yield return new Part($"{side}Eye", 0.08f, Ball(eye, EyeRadius, EyeWhite)) { Pivot = eye, Gloss = 0.9f };
        yield return new Part($"{side}Iris", new Lump(Iris(eye), 0.036f), new Lump(Sparks(eye), 0.022f)) { Pivot = eye, Parent = $"{side}Eye", Gloss = 0.9f };
        yield return new Part($"{side}UpperLid", 0.07f, Lid(eye, 62)) { Pivot = eye, Gloss = 0.35f, IsMasked = true, IsRoaming = true };
        yield return new Part($"{side}LowerLid", 0.07f, Lid(eye, 180 - 66)) { Pivot = eye, Gloss = 0.35f, IsMasked = true, IsRoaming = true };
        yield return new Part($"{side}Lashes", 0.028f, Lashes(eye, -66)) { Pivot = eye, Parent = $"{side}LowerLid", IsRoaming = true };
        var brow = Body.Front(sign * 0.92f, 4.56f);
        yield return new Part($"{side}Brow", 0.04f, Brow(brow, sign)) { Pivot = brow, Gloss = 0.3f };
    }

    public static Vector3 EyeCentre(int sign) => Body.Front(sign * 0.84f, 3.62f) + At(-sign * 0.04f, -0.02f, -0.34f);

    private static Shape Iris(Vector3 eye) => Ball(eye, EyeRadius + 0.022f, Palette.Ink)
        .Within(0.03f, Capsule(eye + At(0, 0, 0.7f), eye + At(0, 0, 2), IrisRadius, Palette.Ink))
        .Paint((point, colour) =>
        {
            var offset = (point - eye) / IrisRadius;
            var glow = Ramp(0.25f, 0.95f, -offset.Y) * (1 - Ramp(0.75f, 0.95f, new Vector2(offset.X, offset.Y).Length()));
            return Vector4.Lerp(colour, Colour(0x6A55D8), glow);
        });

    /// <summary>Two fixed highlights, which make the eye look glossy from any angle.</summary>
    private static Shape Sparks(Vector3 eye) => Ball(eye, EyeRadius + 0.04f, EyeWhite)
        .Within(0.015f, Shape.Join(0.001f,
            Capsule(eye + At(0.17f, 0.2f, 0.6f), eye + At(0.17f, 0.2f, 2), 0.155f, EyeWhite),
            Capsule(eye + At(-0.19f, -0.18f, 0.6f), eye + At(-0.19f, -0.18f, 2), 0.075f, EyeWhite)));

    /// <summary>
    /// An eyelid: a hemisphere that closes by rotating around x. For an upper lid, <paramref name="opening"/> is the angle of its rim above the line of sight, in
    /// degrees; for a lower lid, it is 180 minus the angle below the line of sight.
    /// </summary>
    private static Shape Lid(Vector3 eye, float opening)
    {
        const float radius = EyeRadius + 0.06f;
        return Ball(Vector3.Zero, radius, Skin).Within(0.05f, Block(At(0, radius, 0), At(2, radius, 2), 0.02f, Skin)).Turn(x: -opening).Move(eye.X, eye.Y, eye.Z);
    }

    /// <summary>A dark line along the lower lid's rim, visible only when the eye is closed.</summary>
    private static Shape Lashes(Vector3 eye, float opening) => Rope(Palette.Ink, [.. Enumerable.Range(-3, 7).Select(step =>
    {
        var (x, z) = MathF.SinCos(step * 0.29f);
        return new Vector4(x * (EyeRadius + 0.045f), 0, z * (EyeRadius + 0.045f), step is -3 or 3 ? 0.02f : 0.032f);
    })]).Turn(x: -opening).Move(eye.X, eye.Y, eye.Z);

    private static Shape Brow(Vector3 place, int sign) =>
        Ball(Vector3.Zero, At(0.4f, 0.125f, 0.11f), Colour(0x2F74C4)).Bend(Box.Around(Vector3.Zero, At(0.42f, 0.24f, 0.22f)), p => p + At(0, p.X * p.X * 0.9f - 0.03f, 0))
            .Turn(z: -sign * 8).Turn(x: -28, y: sign * 22).Move(place.X, place.Y, place.Z);

    private static IEnumerable<Part> Mouth
    {
        get
        {
            var (upper, lower) = (Body.Mouth + At(0, 0.2f, -0.1f), Body.Mouth + At(0, -0.35f, -0.2f));
            yield return new Part("TopJaw",
                new Lump(Block(upper + At(0.1f, 0, 0.02f), At(0.17f, 0.17f, 0.09f), 0.07f, ToothWhite), 0.035f)) { Pivot = upper, Gloss = 0.8f };
            yield return new Part("BottomJaw", 0.05f,
                Ball(lower - At(0, 0.04f, 0), At(0.36f, 0.12f, 0.14f), Gum)) { Pivot = lower, Gloss = 0.6f };
            yield return new Part("Tongue", 0.05f,
                Ball(lower + At(0, 0.06f, 0), At(0.42f, 0.18f, 0.42f), TongueRed).Cut(0.1f, Capsule(lower + At(0, 0.33f, -0.5f), lower + At(0, 0.28f, 0.5f), 0.07f, TongueRed)))
            {
                Pivot = lower - At(0, 0, 0.4f),
                Gloss = 0.8f,
                Poses = [new Pose("TongueOut", point => HangOut(Ramp(-0.15f, 0.42f, point.Z - lower.Z)))],
            };
        }
    }

    /// <summary>The tongue's offset when it hangs over the lower lip; <paramref name="along"/> is 0 at the root and 1 at the tip.</summary>
    private static Vector3 HangOut(float along) => At(0, 0.16f * Ramp(0, 0.4f, along) - 0.62f * Ramp(0.45f, 1, along), 0.55f * Ramp(0, 0.75f, along));
}
