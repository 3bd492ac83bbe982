using System.Numerics;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Tests;

namespace Nubbix.Play.Robot;

/// <summary>Opens eggs with real mouse input. Their positions are random, so the robot taps a grid and reads the results from the log.</summary>
public class EggTests
{
    private static readonly Vector2 StartButton = new(360, 310), Below = new(360, 84), Close = new(662, 1206), Egg = new(360, 640);

    /// <summary>Grid of tap positions on the rug, without the area of the start button.</summary>
    private static readonly Vector2[] Rug =
        [.. from y in new[] { 175, 220, 265, 310, 200, 245 } from x in Enumerable.Range(0, 11) where y < 240 || Math.Abs(x - 5) > 1 select new Vector2(40 + 64 * x, y)];

    /// <summary>
    /// Number of eggs to open by hand. Any type counts, because an egg of a particular type may lie where no tap of the grid reaches it. The headless tests open
    /// every type.
    /// </summary>
    private static readonly int ByHand = RandomRun.IsLong ? 6 : 1;

    [Fact]
    public void Eggs_are_opened_by_hand_by_skipping_and_all_at_once()
    {
        using var player = new Player();
        player.HavePlayed();
        using var guide = new Guide(player.DataFolder);
        player.Start();
        var give = guide.PlaceOf("Debug panel/Give/eggs");
        player.ShowPanel(true);
        player.Click(give);
        player.Click(give);
        player.ShowPanel(false);
        var expand = guide.Click("Side panel/Expand");
        player.Click(expand);
        Thread.Sleep(3000);
        player.ClickUntil(guide.PlaceOf("Side panel/EggRoom"), "TakeEggState", patience: 15);
        player.Keep("40 eggs", after: 3);

        for (var egg = 0; egg < ByHand; egg++)
        {
            Choose(player);
            player.Repeat("ChocolateWrapperState", seconds: 1.2, () =>
            {
                player.Drag(Egg + new Vector2(0, 240), Egg - new Vector2(0, 200));
                player.Keep("42 pulled", after: 0);
                player.Release();
            });
            player.Repeat("GetChestState", seconds: 7, () =>
            {
                player.Release();
                player.Press(Egg);
                player.Keep("43 struck", after: 1.2);
            });
            player.Release();
            player.ClickUntil(Egg, "Reward screen opened", patience: 4);
            Collect(player, "TakeEggState");
        }
        Choose(player);
        player.Repeat("GetChestState", seconds: 0.5, () => player.Click(Below));
        Collect(player, "TakeEggState");
        player.Repeat(" 0 left", seconds: 0.5, () => player.Click(Below));
        player.Keep("44 all at once", after: 1);
        Collect(player, "Mood: IdleState", Close);
        player.PressX();
        Assert.Equal(0, player.Game.WaitForEnd());

        var opened = File.ReadLines(Path.Combine(player.DataFolder, "events.log")).Where(line => line.Contains("chest_open_completed")).ToLookup(line => line.Contains("is_skipped=True"));
        Assert.Equal((ByHand, 1), (opened[false].Count(), opened[true].Count()));
        using var saved = new Guide(player.DataFolder);
        Assert.Equal(0, saved.Eggs);
        Assert.InRange(saved.Goods - guide.Goods, guide.Eggs + 2 * Enum.GetValues<LootBoxType>().Length, 100);
    }

    /// <summary>Taps the rug until an egg is selected, then starts opening it.</summary>
    private static void Choose(Player player)
    {
        foreach (var spot in Rug.Concat(Rug))
        {
            player.Click(spot);
            if (player.Game.Find(" is chosen", mostSeconds: 0.4) is null)
                continue;
            player.Keep("41 chosen", after: 0);
            player.Repeat("OpenWrapperState", seconds: 4, () => player.Click(StartButton));
            return;
        }
        player.Keep("99 no egg");
        Assert.Fail("There is no egg on the rug");
    }

    private static void Collect(Player player, string end, Vector2? also = null) => player.Repeat(end, seconds: 0.05, () =>
    {
        player.ClickRewardCard();
        if (also is { } place)
            player.Click(place);
    });
}
