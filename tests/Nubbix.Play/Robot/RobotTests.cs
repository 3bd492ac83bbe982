using System.Numerics;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;

namespace Nubbix.Play.Robot;

/// <summary>End-to-end tests of the real executable in a real window, with real mouse input and a fresh data folder.</summary>
public class RobotTests
{
    private static readonly Vector2 Mouth = new(360, 470), Cheek = new(500, 480);

    [Fact]
    public void Care_progress_survives_quitting_and_a_kill()
    {
        TestContext.Current.TestOutputHelper?.WriteLine($"Pictures are in {Player.Pictures}");
        using var player = new Player();
        player.HavePlayed();
        using var guide = new Guide(player.DataFolder);
        player.Start();
        player.Keep("01 home");

        Squish(player);
        Feed(player, guide);
        RefuseFoodWhenDirty(player, guide);
        Sleep(player, guide);

        player.PressX();
        Assert.Equal(0, player.Game.WaitForEnd());
        using var saved = new Guide(player.DataFolder);
        Assert.Equal(guide.Foods[FoodType.Burger] - 1, saved.Foods[FoodType.Burger]);
        Assert.Equal(guide.Foods[FoodType.Apple] - 1, saved.Foods[FoodType.Apple]);
        Assert.True(saved.LevelOf(PropertyType.Energy) > guide.LevelOf(PropertyType.Energy) + 0.1f, "a quarter of an hour of sleep");

        player.Start(1600, 900);
        TakeGifts(player, saved);
        player.Keep("13 again, in a wide window", after: 2);
        player.Drag(Cheek, Cheek + new Vector2(160, 60));
        player.Game.WaitFor("BodyInteractionState");
        // only a window manager enforces the minimum window size, and there is none here
        player.Resize(1, 1);
        player.Game.WaitFor("IdleState");
        player.Resize(600, 1200);
        player.Keep("14 let go as the window changed");
        player.Release();
        player.LookAt(game: false);
        Thread.Sleep(1000);
        player.Game.Kill();
        using var found = new Guide(player.DataFolder);
        Assert.Equal(saved.Foods, found.Foods);
        Assert.Equal(saved.Level, found.Level);
        Assert.True(found.Experience >= saved.Experience);
        // squishing has raised the mood a little
        foreach (var type in Enum.GetValues<PropertyType>().Where(type => type != PropertyType.Mood))
            Assert.Equal(saved.LevelOf(type), found.LevelOf(type), 0.05f);
    }

    [Fact]
    public void A_pet_that_is_dressed_from_head_to_toe_wears_it_the_next_day()
    {
        using var player = new Player();
        using var guide = new Guide(player.DataFolder);
        player.Start();
        var wardrobe = guide.Click("Bottom panel/Wardrobe");
        player.Expect(guide.PlaceOf("Mix and match"), () => player.Click(wardrobe));
        var mix = guide.Click("Mix and match");
        player.Expect(guide.PlaceOf("Categories/Hat"), () => player.Click(mix));
        player.Keep("20 wardrobe");
        foreach (var (category, item) in new[] { ("Hat", "straw_hat"), ("Eyes", "honey_eyes"), ("Brows", "bushy_brows"), ("Nose", "snout_nose"), ("Chin", "bow_chin"), ("Teeth", "nibblers_teeth"), ("Body", "body_strawberry") })
        {
            player.Click(guide.Click($"Categories/{category}"));
            player.Game.WaitFor($"Opened {category} customization category");
            Thread.Sleep(1000);
            player.Click(guide.Click($"{item}/CustomizationSliderSelectView"));
            player.Keep($"21 {item}", after: 1);
        }
        player.PressX();
        Assert.Equal(0, player.Game.WaitForEnd());

        using var saved = new Guide(player.DataFolder);
        Assert.Equal(["body_strawberry", "bushy_brows", "bow_chin", "honey_eyes", "straw_hat", "snout_nose", "nibblers_teeth"], saved.Worn);
        player.Start();
        TakeGifts(player, saved);
        player.Keep("22 the next day", after: 2);
    }

    /// <summary>Collects the reward screens that are shown at start-up.</summary>
    internal static void TakeGifts(Player player, Guide guide)
    {
        player.Keep("12 gifts", after: 1);
        while (guide.TakeGift() is { } place)
        {
            player.Click(place);
            Thread.Sleep(Guide.GiftTime);
        }
    }

    private static void Squish(Player player)
    {
        player.Drag(Cheek, Cheek + new Vector2(160, 60));
        player.Game.WaitFor("BodyInteractionState");
        player.Keep("02 squished");
        player.Release();
        player.Game.WaitFor("IdleState");
    }

    /// <summary>Feeds a burger by dragging and an apple by tapping.</summary>
    private static void Feed(Player player, Guide guide)
    {
        var feed = guide.Click("Care/Satiety");
        player.Expect(guide.PlaceOf("Care/Burger"), () => player.Click(feed));
        player.Keep("03 food");
        player.Drag(guide.PlaceOf("Care/Burger"), Mouth);
        player.Keep("04 held before the mouth");
        player.Release();
        player.Game.WaitFor("EatingState");
        player.Keep("05 eating");
        player.Game.WaitFor("IdleState");
        player.Click(guide.PlaceOf("Care/Apple"));
        player.Game.WaitFor("FoodReactionState");
        player.Keep("06 reaction");
        player.Game.WaitFor("IdleState");
    }

    private static void RefuseFoodWhenDirty(Player player, Guide guide)
    {
        SetHygiene(player, guide, 0);
        player.Drag(guide.PlaceOf("Care/Burger"), Mouth);
        player.Game.WaitFor("Refusing");
        player.Keep("07 refused");
        player.Release();
        player.Game.WaitFor("IdleState");
        SetHygiene(player, guide, 1);
    }

    internal static void SetHygiene(Player player, Guide guide, int level)
    {
        player.ShowPanel(true);
        foreach (var type in (PropertyType[])[PropertyType.Cleaning, PropertyType.Washing])
        {
            player.Click(guide.PlaceOf($"Debug panel/{type}/{level}"));
            player.Game.WaitFor($"{type} is now {level}.00");
        }
        player.ShowPanel(false);
    }

    private static void Sleep(Player player, Guide guide)
    {
        var energy = guide.Click("Care/Energy");
        player.Expect(guide.PlaceOf("Care/Light"), () => player.Click(energy));
        player.Keep("08 bedtime");
        var light = guide.Click("Care/Light");
        player.Expect(guide.PlaceOf("Care/Skip"), () => player.Click(light));
        player.Game.WaitFor("SleepState");
        player.Keep("09 asleep");
        player.Click(guide.PlaceOf("Care/Skip"));
        player.Keep("10 skipping time", after: 1.5);
        player.Game.WaitFor("Mood: IdleState");
        player.Keep("11 a while later", after: 2);
    }
}
