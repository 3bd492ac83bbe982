using System.Numerics;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;

namespace Nubbix.Play.Robot;

/// The game as a player has it: the program itself in a real window, with a real mouse, on an empty data folder.
public class RobotTests
{
    private static readonly Vector2 Mouth = new(360, 470), Cheek = new(500, 480);

    [Fact]
    public void A_first_evening_with_the_pet()
    {
        TestContext.Current.TestOutputHelper?.WriteLine($"Pictures are in {Player.Pictures}");
        using var player = new Player();
        using var guide = new Guide(player.DataFolder);
        player.Start();
        player.Keep("01 home");

        player.Drag(Cheek, Cheek + new Vector2(160, 60));
        player.Game.WaitFor("BodyInteractionState");
        player.Keep("02 squished");
        player.Release();
        player.Game.WaitFor("IdleState");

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
        player.Game.WaitFor("EatingState");
        player.Game.WaitFor("FoodReactionState");
        player.Keep("06 reaction");
        player.Game.WaitFor("IdleState");

        player.Expect(guide.PlaceOf("Debug panel/Cleaning/0"), player.PressF1);
        player.Click(guide.PlaceOf("Debug panel/Cleaning/0"));
        player.Click(guide.PlaceOf("Debug panel/Washing/0"));
        player.Keep("07 dirty");
        player.PressF1();
        player.Drag(guide.PlaceOf("Care/Burger"), Mouth);
        player.Game.WaitFor("Refusing");
        player.Keep("08 refused");
        player.Release();
        player.Game.WaitFor("IdleState");
        player.Expect(guide.PlaceOf("Debug panel/Cleaning/1"), player.PressF1);
        player.Click(guide.PlaceOf("Debug panel/Cleaning/1"));
        player.Click(guide.PlaceOf("Debug panel/Washing/1"));
        player.PressF1();

        var sleep = guide.Click("Care/Energy");
        player.Expect(guide.PlaceOf("Care/Light"), () => player.Click(sleep));
        player.Keep("09 bedtime");
        var light = guide.Click("Care/Light");
        player.Expect(guide.PlaceOf("Care/Skip"), () => player.Click(light));
        player.Keep("10 asleep");
        player.Click(guide.PlaceOf("Care/Skip"));
        player.Keep("11 skipping", after: 1.5);
        player.Keep("12 later", after: 3.5);

        player.PressX();
        Assert.Equal(0, player.Game.WaitForEnd(TimeSpan.FromSeconds(2)));
        using var saved = new Guide(player.DataFolder);
        Assert.Equal(guide.Foods[FoodType.Burger] - 1, saved.Foods[FoodType.Burger]);
        Assert.Equal(guide.Foods[FoodType.Apple] - 1, saved.Foods[FoodType.Apple]);
        Assert.Equal(1, saved.LevelOf(PropertyType.Satiety), 0.01f);

        player.Start();
        player.Keep("13 again");
    }
}
