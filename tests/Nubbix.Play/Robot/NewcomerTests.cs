using Nubbix.Tests.Home;
using Nubbix.UI;

namespace Nubbix.Play.Robot;

/// <summary>The first minutes with the program itself, of somebody with a real mouse who does just what the hand shows.</summary>
public class NewcomerTests
{
    [Fact]
    public void Whoever_only_follows_the_hand_learns_to_look_after_the_pet()
    {
        TestContext.Current.TestOutputHelper?.WriteLine($"Pictures are in {Player.Pictures}");
        using var player = new Player();
        player.Start(isNewcomer: true);
        var follower = new HandFollower(player.Press, place => player.Glide(place), player.Release);
        var deeds = 0;
        while (player.Game.Find(HelpingHand.Sign, mostSeconds: 15) is { } shown)
        {
            player.Keep($"40 newcomer {deeds++:00}", after: 0.3);
            follower.Follow(shown);
            // as somebody does who wants to see more of the room
            if (deeds == 5)
                player.Resize(1200, 900);
        }
        player.Keep("41 no newcomer any more");
        player.PressX();
        Assert.Equal(0, player.Game.WaitForEnd());
        Assert.Contains("tutorial_energycontext_completed", File.ReadAllText(Path.Combine(player.DataFolder, "events.log")));
    }
}
