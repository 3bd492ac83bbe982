using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Props;

/// <summary>Sky decorations.</summary>
public static class Weather
{
    /// <summary>A cloud made of spheres, cut flat at the bottom.</summary>
    public static readonly ModelRecipe Cloud = new("sky/cloud", () =>
    {
        Vector4[] balls =
        [
            new(0, 0.25f, 0, 0.95f), new(-1.0f, -0.1f, 0.25f, 0.68f), new(1.05f, 0, 0.1f, 0.74f), new(0.45f, -0.2f, 0.6f, 0.6f), new(-1.75f, -0.3f, 0, 0.42f),
            new(1.85f, -0.26f, 0, 0.46f), new(-0.4f, -0.25f, 0.65f, 0.5f),
        ];
        var vapour = Shape.Join(0.1f, [.. balls.Select(ball => Ball(At(ball.X, ball.Y, ball.Z), ball.W, White))]);
        return new Model(new Part("Cloud", 0.1f, vapour.Within(0.25f, Block(At(0, 1.5f, 0), At(5, 2.05f, 5), 0.2f, White))) { Gloss = 0.05f, Glow = 0.3f }) { OcclusionReach = 0.8f };
    });

    /// <summary>A rainbow. The origin is midway between its ends.</summary>
    public static readonly ModelRecipe Rainbow = new("sky/rainbow", () =>
    {
        uint[] colours = [0xFF7F6E, 0xFFC04A, 0xFFE680, 0x9BE3B4, 0x8FC9FF, 0xA58BF0];
        var half = Block(At(0, 4, 0), At(7, 4, 2), 0.05f, default);
        return new Model(new Part("Rainbow", [.. colours.Select((colour, i) => new Lump(Ring(default, 5 - i * 0.42f, 0.23f, Colour(colour)).Turn(x: 90).Within(0.1f, half), 0.13f))]) { Gloss = 0.3f }) { OcclusionReach = 0.5f };
    });
}
