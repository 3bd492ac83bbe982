using SkiaSharp;
using Workshop.Pictures.Kit;
using static Workshop.Pictures.Kit.Cutter;

namespace Workshop.Pictures.Games;

/// <summary>The pictures of the mini game list: a card for each game, and banners for the pet's needs.</summary>
public static class GameCards
{
    private static readonly GameCard[] Games = [StairsCard.Card, DanceCard.Card, PlankCard.Card, NinjaCard.Card, BubbleCard.Card, SnakeCard.Card];
    private static readonly GameCard[] Needs = [NeedCards.Hungry, NeedCards.Dirty, NeedCards.Tired];

    public static IEnumerable<PictureRecipe> All => [Ground, Chains, .. Games.SelectMany(game => new[] { game.Small, game.Square }), .. Games.Concat(Needs).Select(card => card.Wide)];

    /// <summary>The background: a gradient from lilac to peach, stretched over the screen.</summary>
    private static PictureRecipe Ground => new("games/ground", () => Picture.Paint(8, 320, canvas => Picture.Fade(canvas, 320, 0xDCCBFF, 0xFFE3D6)));

    /// <summary>Two crossed chains, which cover the card of a locked game.</summary>
    private static PictureRecipe Chains => new("games/chains", () =>
    {
        const int width = 628, height = 358, size = 76, step = 29;
        using Tray front = new(), side = new();
        using var link = front.Lay(0xA99BC9, 9, Stroke(15, "M32 28H64A20 20 0 0 1 64 68H32A20 20 0 0 1 32 28Z", 0)).Finish();
        using var edge = side.Lay(0xC3B8DC, 11, Stroke(17, "M24 48H72")).Finish();
        return Picture.Paint(width, height, canvas =>
        {
            var slope = MathF.Atan2(height, width) * 180 / MathF.PI;
            foreach (var degrees in new[] { -slope, slope })
            {
                canvas.SetMatrix(SKMatrix.CreateRotationDegrees(degrees, width / 2f, height / 2f));
                // every second link is seen from the side and lies on top of its neighbours
                foreach (var i in Enumerable.Range(-13, 27).OrderBy(i => i % 2 == 0))
                    canvas.DrawImage(i % 2 == 0 ? edge : link, SKRect.Create(width / 2f + i * step - size / 2f, (height - size) / 2f, size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            }
        });
    });
}
