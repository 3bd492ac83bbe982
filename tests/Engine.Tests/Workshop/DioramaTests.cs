using System.Numerics;
using SkiaSharp;
using Workshop.Clay;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;
using ClayModel = Workshop.Clay.Model;

namespace Engine.Tests.Workshop;

public class DioramaTests
{
    private static readonly Vector4 Grey = new(0.5f, 0.5f, 0.5f, 1), Red = new(1, 0.2f, 0.2f, 1), Blue = new(0.2f, 0.3f, 1, 1);

    private static readonly ModelRecipe Floor = new("floor", () => new ClayModel(new Part("Floor", 0.2f, Block(At(0, -0.1f, 0), At(3, 0.1f, 2), 0.05f, Grey))));
    private static readonly ModelRecipe Ball = new("ball", () => new ClayModel(new Part("Ball", 0.1f, Shapes.Ball(At(0, 0.5f, 0), 0.5f, Red))));
    private static readonly ModelRecipe Crane = new("crane", () => new ClayModel(
        new Part("Arm", 0.1f, Capsule(At(1.5f, 1, 0), At(1.5f, 1.8f, 0), 0.1f, 0.1f, Grey)) { Pivot = At(1.5f, 1, 0) },
        new Part("Hand", 0.1f, Shapes.Ball(At(1.5f, 2, 0), 0.25f, Blue)) { Parent = "Arm" }));

    /// <summary>A child part follows its rotated parent, figures are positioned and cast shadows, and the background is transparent.</summary>
    [Fact]
    public void Renders_posed_models_with_shadows()
    {
        using var picture = new Diorama(160, 90, new Figure(Floor) { IsGround = true }, new Figure(Ball) { Place = At(-1.5f, 0, 0) }, new Figure(Crane) { Joints = new Dictionary<string, Vector3> { ["Arm"] = At(0, 0, 90) } })
        {
            Middle = At(0, 1, 0), Span = 4, Above = 20,
        }.Take();
        using var pixels = SKBitmap.FromImage(picture);

        var (ball, hand, floor, shadow) = (pixels.GetPixel(47, 56), pixels.GetPixel(91, 45), pixels.GetPixel(110, 72), pixels.GetPixel(82, 61));
        Assert.True(ball.Red > 2 * ball.Blue, $"the ball is {ball}");
        Assert.True(hand.Blue > 2 * hand.Red, $"the hand is {hand}");
        Assert.True(shadow.Green < 0.85f * floor.Green && shadow.Green > 60, $"the floor is {floor}, and in the shadow {shadow}");
        Assert.Equal(0, pixels.GetPixel(114, 20).Alpha);
    }
}
