using System.Numerics;

namespace Nubbix.Play.Robot;

/// <summary>The small surprises of a visit, each taken with a real mouse.</summary>
public class SurpriseTests
{
    private static readonly Vector2 TakeIt = new(360, 86), Card = new(360, 726), HangingPresent = new(198, 765), Spin = new(563, 268), NoThanks = new(563, 134);

    [Fact]
    public void The_gift_of_the_day_the_wheel_behind_the_balloon_and_an_egg_for_full_needs()
    {
        TestContext.Current.TestOutputHelper?.WriteLine($"Pictures are in {Player.Pictures}");
        using var player = new Player();
        player.HavePlayed(isDayTaken: false);
        using var guide = new Guide(player.DataFolder);
        player.Start();
        player.Keep("70 the gift of the day", after: 2);
        player.Expect(Card, () => player.Click(TakeIt));

        player.Click(Card);
        // it takes its time
        player.Keep("71 balloon", after: 20);
        player.Click(HangingPresent);
        player.Game.WaitFor("On the stage");
        player.Game.WaitFor("The show is over");
        player.Keep("72 wheel", after: 2);
        player.Click(Spin);
        Thread.Sleep(7000);
        player.Keep("73 won");
        player.Click(Card);
        Thread.Sleep(Guide.GiftTime);
        player.Expect(new Vector2(360, 560), () => player.Click(NoThanks));

        player.ShowPanel(true);
        foreach (var need in new[] { "Satiety", "Mood", "Cleaning", "Washing" })
        {
            player.Click(guide.PlaceOf($"Debug panel/{need}/0"));
            player.Click(guide.PlaceOf($"Debug panel/{need}/1"));
        }
        player.ShowPanel(false);
        player.Keep("74 an egg for full needs", after: 3);
        player.Click(Card);
        Thread.Sleep(Guide.GiftTime);
        player.PressX();
        Assert.Equal(0, player.Game.WaitForEnd());

        using var saved = new Guide(player.DataFolder);
        // two cakes, and whatever the wheel gave
        Assert.InRange(saved.Goods - guide.Goods, 3, 7);
        Assert.Equal(guide.Eggs + 1, saved.Eggs);
    }
}
