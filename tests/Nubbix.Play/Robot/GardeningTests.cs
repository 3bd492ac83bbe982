/*
 * Takes four pots from planting to harvest over three runs of the game that share one data folder.
 * Each run starts with GoToGarden and ends with Leave, and between runs a new Guide reads what was
 * saved. A Guide copies the save files when it is constructed, so it shows the garden only as it
 * was at that moment and has to be created after the game has quit.
 */
using System.Numerics;
using Nubbix.Game.MiniGames.Garden;

namespace Nubbix.Play.Robot;

/// <summary>Plants, waters and harvests in the real executable with real mouse input.</summary>
public class GardeningTests
{
    private static readonly Vector2 Seeds = new(95, 130), Fertilizer = new(270, 130), Can = new(460, 120), Shovel = new(630, 130), Collect = new(360, 555);
    private static readonly Vector2[] Pots = [new(180, 800), new(540, 800), new(180, 420), new(540, 420)];

    [Fact]
    public void All_four_kinds_grow_overnight_and_are_harvested()
    {
        TestContext.Current.TestOutputHelper?.WriteLine($"Pictures are in {Player.Pictures}");
        using var player = new Player();
        player.HavePlayed();
        GoToGarden(player);
        player.Keep("30 garden");
        foreach (var pot in Pots)
            Use(player, Seeds, pot);
        foreach (var pot in Pots)
            Use(player, Fertilizer, pot);
        // Watering doesn't go through Use, because the can is held over the pot for a second
        // before it is released.
        foreach (var pot in Pots)
        {
            player.Drag(Can, pot);
            player.Keep("31 watering", after: 1);
            player.Release();
        }
        Leave(player);
        using var planted = new Guide(player.DataFolder);
        // The pots are planted in the order of Pots, and the saved pots 0 to 3 must then hold
        // kinds 0 to 3 in that same order.
        Assert.Equal([0, 1, 2, 3], planted.Plants.Select(plant => plant.Kind));
        Assert.All(planted.Plants, plant => Assert.True(plant.State is PlantState.FloweringState or PlantState.GrowthState or PlantState.HarvestState, $"{plant}"));

        GoToGarden(player);
        player.Keep("32 the next visit");
        Leave(player);
        using var left = new Guide(player.DataFolder);
        // Visiting again must not restart or shift growth, so each plant keeps the end time it had
        // after planting.
        Assert.Equal(planted.Plants.Select(plant => plant.End), left.Plants.Select(plant => plant.End));

        GoToGarden(player);
        player.ShowPanel(true);
        Thread.Sleep(1000);
        // skip 16 hours, as the slowest plant takes nine to ripen
        player.Click(left.PlaceOf("Debug panel/Time/8 h"));
        player.Click(left.PlaceOf("Debug panel/Time/8 h"));
        player.ShowPanel(false);
        player.Keep("33 ripe", after: 2);
        foreach (var pot in Pots)
        {
            Use(player, Shovel, pot);
            // a harvest shows two or three reward cards; the fourth click is a spare
            for (var card = 0; card < 4; card++)
            {
                player.Click(Collect);
                Thread.Sleep(Guide.GiftTime);
            }
        }
        player.Keep("34 harvested");
        Leave(player);
        using var harvested = new Guide(player.DataFolder);
        Assert.All(harvested.Plants, plant => Assert.Equal(PlantGrowth.Empty, plant));
    }

    private static void GoToGarden(Player player)
    {
        // Created before the game starts, so both load the same save and the guide can show where
        // the gifts are that the game will offer.
        using var guide = new Guide(player.DataFolder);
        player.Start();
        RobotTests.TakeGifts(player, guide);
        player.Expect(Seeds, () => player.ClickUntil(guide.PlaceOf("Side panel/Garden"), $"Arrived in {GardenScene.Name}", patience: 20));
    }

    private static void Use(Player player, Vector2 tool, Vector2 pot)
    {
        // Drag leaves the button down, so the tool is over the pot for a moment before Release
        // drops it there.
        player.Drag(tool, pot);
        Thread.Sleep(200);
        player.Release();
        // wait for the tool's animation and its return
        Thread.Sleep(2500);
    }

    private static void Leave(Player player)
    {
        player.PressX();
        Assert.Equal(0, player.Game.WaitForEnd());
    }
}
