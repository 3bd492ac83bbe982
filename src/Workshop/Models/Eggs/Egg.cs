using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Eggs;

/// <summary>A chocolate egg in foil. All kinds of egg share one mesh; its vertex colours are not shown, but give each vertex's position in the foil texture.</summary>
public static class Egg
{
    /// <summary>Half the size of the large egg, which is centred on the origin.</summary>
    public const float HalfHeight = 3.2f, HalfWidth = 2.25f;

    /// <summary>The small egg: two units high, standing on y = 0.</summary>
    public static readonly ModelRecipe Small = new("eggs/small", () => new Model(
        new Part("Foil", 0.09f, Form(0, default).Paint((p, _) => Print(p)).Scale(1 / HalfHeight).Move(0, 1, 0)) { Gloss = 1, IsMasked = true }) { OcclusionReach = 0.6f });

    /// <summary>The egg shape: an ellipsoid that narrows towards the top.</summary>
    public static Shape Form(float thicker, Vector4 colour)
    {
        var radii = At(HalfWidth, HalfHeight, HalfWidth) + new Vector3(thicker);
        return Ball(default, radii, colour).Bend(Box.Around(default, radii * At(1.12f, 1, 1.12f)), p => p / At(Slimness(p.Y), 1, Slimness(p.Y)));
    }

    /// <summary>The egg's radius at a given height.</summary>
    public static float RadiusAt(float y) => HalfWidth * Slimness(y) * MathF.Sqrt(MathF.Max(0, 1 - y * y / (HalfHeight * HalfHeight)));

    /// <summary>Encodes a point as a vertex colour: red is 1 for printed foil and 0 for bare metal, green and blue are the direction from the axis, alpha is the height.</summary>
    public static Vector4 Print(Vector3 p, bool isPrinted = true)
    {
        var direction = Vector2.Normalize(new Vector2(p.X, p.Z) + new Vector2(1e-6f)) / 2 + new Vector2(0.5f);
        return new Vector4(isPrinted ? 1 : 0, direction.X, direction.Y, Math.Clamp(p.Y / HalfHeight / 2 + 0.5f, 0, 1));
    }

    private static float Slimness(float y) => 1 - 0.17f * Math.Clamp(y / HalfHeight, -1, 1);
}
