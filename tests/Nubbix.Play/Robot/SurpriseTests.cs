using System.Numerics;

namespace Nubbix.Play.Robot;

/// <summary>Collects, with real mouse input, the daily gift, the wheel's prize, the egg for filling all needs and a present that appears at the screen's side.</summary>
public class SurpriseTests
{
    private const string Gifts = "Reward screen opened";

    private static readonly Vector2 TakeIt = new(360, 86), HangingPresent = new(194, 874), Spin = new(563, 268), NoThanks = new(563, 134), SidePresent = new(652, 706);

    /// <summary>Part of the home that doesn't move; the pet's eyes follow the balloon.</summary>
    private static readonly Vector2 PictureOnTheWall = new(530, 1065);

    [Fact]
    public void The_gift_of_the_day_the_wheel_behind_the_balloon_and_an_egg_for_full_needs()
    {
        TestContext.Current.TestOutputHelper?.WriteLine($"Pictures are in {Player.Pictures}");
        using var player = new Player();
        player.HavePlayed(isDayTaken: false);
        using var guide = new Guide(player.DataFolder);
        player.Start();
        player.Keep("70 the gift of the day", after: 2);
        player.ClickUntil(TakeIt, Gifts);
        TakeGifts(player);

        // the balloon that carries a present takes a while to arrive
        player.Keep("71 balloon", after: 20);
        player.ClickUntil(HangingPresent, "Practice advert started");
        player.Game.WaitFor("Practice advert ended");
        player.Keep("72 wheel", after: 3);
        player.ClickUntil(Spin, Gifts, patience: 8);
        player.Keep("73 won", after: 1);
        TakeGifts(player);
        player.Expect(PictureOnTheWall, () => player.Click(NoThanks));

        player.ShowPanel(true);
        foreach (var need in new[] { "Satiety", "Mood", "Cleaning", "Washing" })
        {
            player.Click(guide.PlaceOf($"Debug panel/{need}/0"));
            player.Click(guide.PlaceOf($"Debug panel/{need}/1"));
        }
        player.Game.WaitFor(Gifts);
        player.ShowPanel(false);
        player.Keep("74 an egg for full needs");
        TakeGifts(player);

        // on the feeding screen, the present at the screen's side always has something to offer
        player.Click(guide.PlaceOf("Care/Satiety"));
        player.ShowPanel(true);
        player.Click(guide.PlaceOf("Debug panel/Presents/at the side"));
        player.Game.WaitFor("A side present is shown");
        player.ShowPanel(false);
        player.Keep("75 a present looks in", after: 1);
        player.ClickUntil(SidePresent, "Practice advert started");
        player.Game.WaitFor(Gifts);
        player.Keep("76 what was in it", after: 1);
        TakeGifts(player);
        player.PressX();
        Assert.Equal(0, player.Game.WaitForEnd());

        using var saved = new Guide(player.DataFolder);
        // two cakes, and whatever the wheel and the present gave
        Assert.InRange(saved.Goods - guide.Goods, 4, 10);
        Assert.Equal(guide.Eggs + 1, saved.Eggs);
    }

    private static void TakeGifts(Player player)
    {
        player.Repeat("Rewards collected", seconds: 1, player.ClickRewardCard);
        Thread.Sleep(Guide.GiftTime);
    }
}
