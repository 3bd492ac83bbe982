using System.Numerics;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Vivarok;

namespace Nubbix.Play.Robot;

/// <summary>Does one thing in each tab with real mouse input, starting with the tab that has a badge.</summary>
public class TabTests
{
    private static readonly Vector2 Close = new(662, 1206), OpenAll = new(360, 196), Seeds = new(95, 242), Pot = new(180, 912), Cheek = new(500, 480);

    [Fact]
    public void All_six_tabs_work_and_a_badge_clears_once_it_is_dealt_with()
    {
        using var player = new Player();
        player.HavePlayed();
        using var guide = new Guide(player.DataFolder, hasTabs: true);
        player.Start(arguments: ["--tabs"]);
        RobotTests.TakeGifts(player, guide);
        player.Keep("60 tabs", after: 1);

        Assert.Contains("EggRoom", guide.Badges);
        player.Click(guide.PlaceOf("Tab bar/EggRoom"));
        player.Game.WaitFor("TakeEggState");
        Thread.Sleep(3000);
        player.ClickUntil(OpenAll, " 0 left");
        for (var tries = 0; player.Game.Find("Mood: ", mostSeconds: 0.1) is null; tries++)
        {
            Assert.True(tries < 100, "The way back from the eggs isn't found");
            player.ClickRewardCard();
            player.Click(Close);
        }

        player.Game.WaitFor($"Arrived in {HomeScene.Name}");
        Thread.Sleep(1000);
        player.Click(guide.PlaceOf("Tab bar/Garden"));
        Thread.Sleep(6000);
        player.Drag(Seeds, Pot);
        player.Keep("61 in the garden");
        player.Release();
        Thread.Sleep(2500);
        player.Click(Close);
        Thread.Sleep(6000);

        player.Click(guide.Click("Tab bar/Customization"));
        Thread.Sleep(3000);
        player.Click(guide.Click("Mix and match"));
        Thread.Sleep(1500);
        player.Click(guide.PlaceOf("Categories/Hat"));
        player.Game.WaitFor("Opened Hat customization category");
        player.Keep("62 in the wardrobe", after: 1);

        player.Click(guide.Click("Tab bar/Vivarok"));
        Thread.Sleep(1500);
        player.Drag(Cheek, Cheek + new Vector2(160, 60));
        player.Game.WaitFor("BodyInteractionState");
        player.Release();
        player.Game.WaitFor("IdleState");

        player.Click(guide.Click("Tab bar/Tasks"));
        Thread.Sleep(1500);
        player.Click(guide.PlaceOf("Places/Play"));
        player.Keep("63 rewarded for a task, or sent to it", after: 4);
        player.PressX();
        Assert.Equal(0, player.Game.WaitForEnd());

        using var evening = new Guide(player.DataFolder, hasTabs: true);
        Assert.Equal((0, PlantState.SproutState), (evening.Eggs, evening.Plants.First().State));
        Assert.DoesNotContain("EggRoom", evening.Badges);
        player.Start(arguments: ["--tabs"]);
        RobotTests.TakeGifts(player, evening);
        player.Click(evening.Click("Tab bar/Games"));
        player.Keep("64 games", after: 2);
        player.Click(evening.PlaceOf("Hub/StairMaster"));
        player.Keep("65 in a game", after: 8);
        player.PressX();
        Assert.Equal(0, player.Game.WaitForEnd());

        var events = File.ReadAllText(Path.Combine(player.DataFolder, "events.log"));
        Assert.All(["EggRoom", "Garden", "Customization", "Vivarok", "Tasks", "Games"], tab => Assert.Contains($"tab={tab}", events));
    }
}
