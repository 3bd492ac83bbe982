using Nubbix.Game.MiniGames;
using Nubbix.Game.MiniGames.MusicAndDance;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.UI.MiniGames;

namespace Nubbix.Tests.MiniGames;

/// <summary>A bot that plays the dance game with the mouse, attentively or not.</summary>
public sealed class MusicAndDanceTests
{
    private readonly Random _random = new(7);

    [Fact]
    public void Who_taps_the_notes_fills_the_floor_and_who_misses_three_has_lost()
    {
        using var arcade = Enter();
        var rounds = Environment.GetEnvironmentVariable("NUBBIX_LONG") is null ? 10 : 200;
        for (var round = 1; round <= rounds; round++)
        {
            var goal = round % 10 == 0 ? 40 : _random.Next(3, 20);
            Hit(arcade, goal);
            Assert.Equal(Math.Min(5, 1 + goal / 5), arcade.Resolve<MusicAndDanceCompanionsManager>().ActiveCompanions.Count);
            Assert.Equal(3, Health(arcade));

            Assert.True(arcade.Host.RunUntil(() => arcade.Modals.Current is MinigameCompleteModal || GoOn(arcade), 60), $"nobody loses in round {round}");
            Assert.Equal((goal, 0), (arcade.Score, Health(arcade)));
            if (round % 2 == 0)
            {
                arcade.Answer("Go on");
                Assert.Equal(3, Health(arcade));
                Hit(arcade, 2);
                Assert.Equal(goal + 2, arcade.Score);
                arcade.Exit();
                arcade.Answer("Leave");
            }
            arcade.PlayAgain();
            arcade.Game.Set(PropertyType.Energy, 1);
        }
        Assert.Empty(arcade.Player.Errors);
    }

    private static Arcade Enter()
    {
        var arcade = new Arcade(MiniGameType.MusicAndDance);
        arcade.Game.Resolve<ITutorialService>().SetStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening);
        arcade.Enter();
        return arcade;
    }

    private static int Health(Arcade arcade) => arcade.Resolve<MusicAndDanceUI>().HealthBar.Health;

    /// <summary>Taps the lowest note as soon as it is a third of the way down.</summary>
    private static void Hit(Arcade arcade, int times)
    {
        var (notes, goal) = (arcade.Resolve<MusicAndDanceUI>(), arcade.Score + times);
        Assert.True(arcade.Host.RunUntil(() =>
        {
            if (!GoOn(arcade) && notes.NoteItems is [var note, ..] && note.MiddleOnScreen.Y < 850)
                arcade.Host.Click(note.MiddleOnScreen);
            return arcade.Score >= goal;
        }, 20 + 4 * times), $"only {arcade.Score} of {goal} notes");
    }

    /// <summary>Ends the pause after a stage.</summary>
    private static bool GoOn(Arcade arcade)
    {
        if (arcade.Screens.Current is MiniGameRewardScreen)
            arcade.Answer("Continue");
        return false;
    }
}
