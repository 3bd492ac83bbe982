using System.Numerics;
using Engine.Desktop;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Vivarok;
using Nubbix.Play.Gallery;
using Nubbix.UI;

namespace Nubbix.Play.Robot;

/// <summary>Tests the level-up flow through the level map, and scrolling the map, with real mouse input.</summary>
public class LevelMapTests
{
    private const string Map = "Level map ready";

    private static readonly Vector2 Level = new(88, 1206), Cross = new(662, 1206), Leave = new(200, 618), Home = new(226, 496), Card = new(360, 556), Cheek = new(500, 480);

    /// <summary>A screen position where nothing is animated, whether the map is scrolled to its first or its last level.</summary>
    private static readonly Vector2 Still = new(150, 200);

    [Fact]
    public void A_level_up_leads_through_the_map_and_rewards_and_the_map_scrolls_to_both_ends()
    {
        TestContext.Current.TestOutputHelper?.WriteLine($"Pictures are in {Player.Pictures}");
        using var player = new Player();
        player.HavePlayed(isLevelFull: true);
        using var guide = new Guide(player.DataFolder);
        player.Start();
        var games = guide.Click("Side panel/MiniGames");
        player.Expect(guide.PlaceOf("Hub/StairMaster"), () => player.Click(games));
        player.Click(guide.PlaceOf("Hub/StairMaster"));
        player.Game.WaitFor(HelpingHand.Sign);
        // after four hops in the stairs game, the tutorial hand asks for a swipe
        player.ClickUntil(Card, $"{HelpingHand.Sign}310,190 410,190", patience: 2);
        // no click on the cross after this: at home, the settings button is in its place
        player.Repeat("Reward screen opened", seconds: 1, () => Array.ForEach([Cross, Leave, Home], player.Click));
        player.ClickUntil(Card, $"Arrived in {HomeScene.Name}", patience: 1);
        // so short a round gives food, but no experience
        player.Keep("79 home again", after: 2);
        player.ShowPanel(true);
        player.Click(guide.PlaceOf("Debug panel/Give/50 xp"));
        player.ShowPanel(false);
        player.ClickUntil(Card, Map, patience: 1);
        player.Keep("80 the pet jumps", after: 1.5);
        player.Game.WaitFor("Reward screen opened");
        player.Keep("81 a gift");
        player.ClickUntil(Card, "Rewards collected", patience: 1);
        Squish(player);

        player.ClickUntil(Level, Map);
        var first = player.Keep("82 the first level", after: 1);
        Scroll(player, 1000, 250, "83 the last level", (before, now) => Difference(before, now) < 0.01f && Difference(first, now) > 0.05f);
        Scroll(player, 250, 1000, "84 the first level again", (_, now) => Difference(first, now) < 0.01f);
        player.Click(Cross);
        Squish(player);
        player.PressX();
        Assert.Equal(0, player.Game.WaitForEnd());

        // playing the mini game gave a food item, or several if the game was promoted; the level-up unlocked another mini game and gave an egg
        using var saved = new Guide(player.DataFolder);
        Assert.Equal((guide.Level + 1, guide.Eggs + 1, guide.Goods + guide.GetMultiplier(MiniGameType.StairMaster)), (saved.Level, saved.Eggs, saved.Goods));
        Assert.True(player.Game.HasSaid("Game StuffNinja unlocked"));
    }

    /// <summary>Scrolls until "isEnd" accepts two consecutive screenshots.</summary>
    private static void Scroll(Player player, float from, float to, string name, Func<Photo, Photo, bool> isEnd)
    {
        var before = player.TakePhoto();
        for (var pull = 0; pull < 15; pull++)
        {
            player.Drag(new Vector2(560, from), new Vector2(560, to));
            player.Release();
            var now = player.Keep(name);
            if (isEnd(before, now))
                return;
            before = now;
        }
        Assert.Fail($"{name}: never reached");
    }

    private static float Difference(Photo a, Photo b) => Album.Difference(a, b, Still, 60);

    /// <summary>Drags the pet until it reacts, which shows that the home accepts input again.</summary>
    private static void Squish(Player player)
    {
        player.Repeat("BodyInteractionState", seconds: 0.5, () =>
        {
            player.Release();
            player.Drag(Cheek, Cheek + new Vector2(160, 60));
        });
        player.Release();
    }
}
