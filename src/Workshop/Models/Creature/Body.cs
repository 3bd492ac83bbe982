using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Creature;

/// <summary>
/// The pet's soft body: one mesh with the mouth cut into it. Its vertex colour is a mask, so that the game can apply any colours: red = belly, green = feeler tips,
/// blue = cheeks, black = body; alpha 0 = inside of the mouth. Each channel is a linear ramp that crosses 0.5 at the border. The shader thresholds it, so borders
/// are smooth despite large triangles.
/// </summary>
public static class Body
{
    public static readonly Vector3 Mouth = At(0, 2.44f, 2.3f), Cheek = At(1.72f, 2.72f, 1.6f);
    public static readonly Vector3 Shoulder = At(2.25f, 2.25f, 0.7f), Hand = At(2.95f, 1.5f, 1.15f);
    public static readonly Vector3 FeelerRoot = At(1.05f, 4.85f, 0), FeelerTip = At(1.5f, 5.8f, 0);
    public const float MouthWidth = 0.78f, MouthHeight = 0.44f;

    /// <summary>Half the width of the ramp over which a channel of the colour mask goes from 0 to 1, in model units.</summary>
    private const float BorderReach = 0.3f;

    private static readonly Vector4 Skin = new(0, 0, 0, 1);

    public static readonly Shape Foot = Ball(At(1.2f, 0.36f, 1.35f), At(0.92f, 0.56f, 1.15f), Skin);
    private static readonly Shape Hollow = Ball(Mouth, At(MouthWidth, MouthHeight, 0.64f), Skin).Within(0.22f, Block(Mouth - At(0, 0.75f, 0), At(2, 1, 2), 0.1f, Skin));
    private static readonly Shape Closed = Build();

    public static readonly Shape Shape = Closed.Cut(0.32f, Hollow).Paint((point, _) => Mask(point));

    /// <summary>The point on the front of the body at (x, y), ignoring the mouth opening.</summary>
    public static Vector3 Front(float x, float y) => Closed.Front(x, y);

    /// <summary>The heights of the lower and upper lip at x, averaged over nearby positions to soften the corners of the mouth.</summary>
    public static (float Lower, float Upper) Lips(float x)
    {
        float[] stretch = [-0.16f, -0.08f, 0, 0.08f, 0.16f];
        return (Mouth.Y - stretch.Average(by => Lip(x + by, -1)), Mouth.Y + stretch.Average(by => Lip(x + by, 1)));
    }

    /// <summary>The distance from the mouth's centre line to the upper (1) or lower (-1) lip at x, found by bisection.</summary>
    private static float Lip(float x, int side)
    {
        var (inside, outside) = (0f, 0.8f);
        if (IsSkin(inside))
            return 0;
        for (var step = 0; step < 12; step++)
        {
            var middle = (inside + outside) / 2;
            (inside, outside) = IsSkin(middle) ? (inside, middle) : (middle, outside);
        }
        return outside;

        bool IsSkin(float away) => Hollow.At(At(x, Mouth.Y + side * away, Mouth.Z)).Distance > 0.05f;
    }

    /// <summary>Warps the grid to get smaller cells around the mouth, where the surface curves most.</summary>
    public static Vector3 FinerAtMouth(Vector3 point)
    {
        var offset = point - Mouth;
        return Mouth + offset * float.Lerp(0.45f, 1, Ramp(0, 2.4f, offset.Length()));
    }

    private static Shape Build()
    {
        var trunk = Shape.Join(0.9f,
            Ball(At(0, 2.80f, 0), At(2.42f, 2.62f, 2.2f), Skin),
            Ball(At(0, 1.75f, 0.2f), At(2.66f, 1.66f, 2.35f), Skin));
        var arm = Capsule(Shoulder, Hand, 0.5f, 0.47f, Skin);
        var feeler = Shape.Join(0.25f, Capsule(FeelerRoot, FeelerTip, 0.40f, 0.30f, Skin), Ball(FeelerTip + At(0.04f, 0.1f, 0), 0.47f, Skin));
        var cheek = Ball(Cheek, At(0.4f, 0.27f, 0.34f), Skin);
        var ground = Block(At(0, 5, 0), At(8, 5, 8), 0.05f, Skin);

        return trunk
            .Join(0.35f, arm.Mirror())
            .Join(0.30f, Foot.Mirror())
            .Join(0.35f, feeler.Mirror())
            .Join(0.16f, cheek.Mirror())
            .Within(0.1f, ground);
    }

    private static Vector4 Mask(Vector3 point)
    {
        var half = point with { X = Math.Abs(point.X) };
        var belly = point.Z < 0 ? 1 : Math.Max(Outside(point, At(0, 0.95f, 2.2f), At(1.5f, 0.93f, 9)), 0.14f - Foot.At(half).Distance);
        var feeler = Vector3.Normalize(FeelerTip - FeelerRoot);
        var tip = Vector3.Dot(FeelerTip - feeler * 0.3f - half, feeler);
        var cheek = Outside(half, Cheek + At(0.05f, 0, 0.15f), At(0.44f, 0.31f, 0.6f));
        return new Vector4(Share(belly), Share(tip), Share(cheek), 1 - Share(Hollow.At(point).Distance - 0.05f));

        static float Share(float outside) => Math.Clamp(0.5f - outside / (2 * BorderReach), 0, 1);

        static float Outside(Vector3 point, Vector3 centre, Vector3 radii) => Ball(centre, radii, default).At(point).Distance;
    }
}
