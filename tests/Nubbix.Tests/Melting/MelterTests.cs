/*
 * Holds a simulated hand to the jelly of every configured food and checks that it melts only under
 * the hand, and at a playable speed.
 */
using System.Numerics;
using Nubbix.Game.Mechanics.Melting;
using Nubbix.Game.Services.Foods;

namespace Nubbix.Tests.Melting;

public class MelterTests
{
    private const float Frame = 1 / 30f;

    [Fact]
    public void Every_jelly_melts_in_four_to_nine_seconds()
    {
        var content = new Content(new Log(), ContentFolder.Find());
        Assert.All(FoodConfigSet.All.FoodConfigs, food =>
        {
            var melter = Create(content, food);
            // A hand at (100, 100, 100) is far off, so even one ten-second step must leave the
            // progress at 0.
            melter.Step(new Vector3(100), 10);
            Assert.Equal(0, melter.Progress);

            // The 60-second cap ends the loop for a jelly that never melts; the range check then
            // fails.
            var seconds = 0f;
            for (; melter.Progress < 1 && seconds < 60; seconds += Frame)
                melter.Step(HandAt(seconds), Frame);
            Assert.InRange(seconds, 4, 9);
        });
    }

    private static Melter Create(Content content, FoodConfig food) => new(content.Load<Model>(food.SubstancePrefab).Parts[0].Mesh!, food.MelterSettingsConfig);

    /// <summary>A simulated pointer path that covers the whole jelly.</summary>
    private static Vector3 HandAt(float seconds) => new(1.5f * MathF.Sin(2.1f * seconds), 1.2f + MathF.Sin(3.3f * seconds), 0.9f);
}
