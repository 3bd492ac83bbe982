using System.Numerics;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok.View;
using Nubbix.Play.Gallery;

namespace Nubbix.Play.Robot;

/// <summary>Washes and cleans the pet and melts a jelly, with real mouse input.</summary>
public class CareTests
{
    private static readonly Vector2 Cloud = new(360, 1075), Dish = new(360, 600);

    /// <summary>The points on the pet's face where dirt can appear.</summary>
    private static readonly KeyPointType[] Spots =
        [KeyPointType.ForeheadLeft, KeyPointType.ForeheadRight, KeyPointType.CheekLeft, KeyPointType.CheekRight, KeyPointType.ChinLeft, KeyPointType.ChinRight];

    [Fact]
    public void Wash_clean_and_melt_today_and_after_a_restart()
    {
        using var player = new Player();
        player.HavePlayed();
        for (var day = 1; day <= 2; day++)
        {
            using var before = new Guide(player.DataFolder);
            player.Start();
            RobotTests.TakeGifts(player, before);
            Melt(player, before, day);
            RobotTests.SetHygiene(player, before, 0);
            Wash(player, before, day);
            Clean(player, before, day);
            player.PressX();
            Assert.Equal(0, player.Game.WaitForEnd());

            using var after = new Guide(player.DataFolder);
            Assert.InRange(after.LevelOf(PropertyType.Washing), 0.9f, 1);
            Assert.InRange(after.LevelOf(PropertyType.Cleaning), 0.9f, 1);
            Assert.Equal(before.Foods[FoodType.Burger] + 1, after.Foods[FoodType.Burger]);
        }
    }

    private static void Wash(Player player, Guide guide, int day)
    {
        var care = guide.Click("Bottom panel/Hygiene");
        var soap = guide.PlaceOf("Soaps/Blue");
        player.Expect(soap, () => player.ClickUntil(care, "Ready for washing"));
        player.Keep($"{day} 4 in the tub");
        // a slow game misses parts of a stroke, so rub until the cloud that serves as the shower appears
        Repeat(player, Cloud, () =>
        {
            player.Drag(soap, new Vector2(100, 560));
            for (var row = 0; row < 12; row++)
                player.Glide(new Vector2(row % 2 == 0 ? 620 : 100, 560 + 42 * row));
            player.Keep($"{day} 5 covered with foam");
            player.Release();
            Thread.Sleep(2000);
        });
        player.Press(Cloud);
        player.Glide(new Vector2(110, Cloud.Y));
        player.Keep($"{day} 6 under the rain");
        Repeat(player, soap, () =>
        {
            player.Press(Cloud);
            foreach (var x in new[] { 110, 610, 110, 360 })
                player.Glide(new Vector2(x, Cloud.Y), steps: 60);
            player.Release();
            Thread.Sleep(2000);
        });
        player.Keep($"{day} 7 washed");
    }

    private static void Clean(Player player, Guide guide, int day)
    {
        var way = guide.PlaceOf("Close");
        guide.Click("Close");
        var cabinet = guide.PlaceOf("Cabinet/Aid kit");
        player.Expect(cabinet, () => player.Click(way));
        player.Keep($"{day} 8 before the cabinet");
        way = guide.Click("Cabinet/Clean");
        player.Click(way);
        player.Game.WaitFor("Ready for cleaning");
        player.Keep($"{day} 9 the tweezers come", after: 3);
        // the order of the dirt spots is unknown, so try all; dragging a wrong one has no effect
        Repeat(player, cabinet, () =>
        {
            foreach (var spot in Spots.Select(guide.PlaceOn))
            {
                player.Drag(spot, spot + 260 * Vector2.Normalize(spot - new Vector2(360, 560)));
                player.Release();
                Thread.Sleep(300);
            }
            player.Keep($"{day} 9 nearly clean");
        });
    }

    private static void Melt(Player player, Guide guide, int day)
    {
        player.Click(guide.Click("Bottom panel/Satiety"));
        Thread.Sleep(1500);
        player.Click(guide.Click("Care/Grill"));
        Thread.Sleep(1500);
        player.Click(guide.Click("Fridge/Burger"));
        player.Keep($"{day} 1 in jelly", after: 2.5);
        player.Press(Dish);
        Repeat(player, guide.PlaceOf("Melting/Done"), () =>
        {
            for (var turn = 0; turn < 5; turn++)
            {
                var (x, y) = MathF.SinCos(turn * 1.3f);
                player.Glide(Dish + new Vector2(130 * x, 100 * y));
            }
            player.Keep($"{day} 2 melting", after: 0);
        });
        player.Release();
        player.Keep($"{day} 3 served", after: 1);
        player.Click(guide.PlaceOf("Melting/Done"));
        Thread.Sleep(1500);
        // the guide (a windowless second game, used to look up button positions) melted nothing, so it needs an extra click to leave the melting screen
        guide.Click("Close");
        player.Click(guide.Click("Close"));
        Thread.Sleep(1000);
    }

    /// <summary>Repeats the action until the picture at a position changes and stays changed, which rules out passing particles.</summary>
    private static void Repeat(Player player, Vector2 appears, Action act)
    {
        var before = player.TakePhoto();
        for (var time = 0; time < 20; time++)
        {
            act();
            if (!HasAppeared())
                continue;
            Thread.Sleep(1500);
            if (HasAppeared())
                return;
        }
        Assert.Fail($"Nothing appeared at {appears}");

        bool HasAppeared() => Album.Difference(before, player.TakePhoto(), appears, 30) > 0.05f;
    }
}
