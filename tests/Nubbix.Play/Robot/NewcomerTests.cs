using Nubbix.Tests.Home;
using Nubbix.UI;

namespace Nubbix.Play.Robot;

/// <summary>Plays the tutorial in the real executable by repeating the hand's gestures with real mouse input.</summary>
public class NewcomerTests
{
    [Fact]
    public void Following_the_hand_completes_the_care_lessons()
    {
        TestContext.Current.TestOutputHelper?.WriteLine($"Pictures are in {Player.Pictures}");
        using var player = new Player();
        player.Start(isNewcomer: true);
        var follower = new HandFollower(player.Press, place => player.Glide(place), player.Release);
        var gestures = 0;
        while (player.Game.Find(HelpingHand.Sign, mostSeconds: 15) is { } shown)
        {
            player.Keep($"40 newcomer {gestures++:00}", after: 0.3);
            follower.Follow(shown);
            // the tutorial must survive a window resize
            if (gestures == 5)
                player.Resize(1200, 900);
        }
        player.Keep("41 no newcomer any more");
        player.PressX();
        Assert.Equal(0, player.Game.WaitForEnd());
        Assert.Contains("tutorial_energycontext_completed", File.ReadAllText(Path.Combine(player.DataFolder, "events.log")));
    }
}
