using Nubbix.Game.MiniGames.StuffNinja;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Tutorial;
using Nubbix.UI.MiniGames;

namespace Nubbix.Tests.MiniGames;

/// <summary>A round pauses whenever the window has no focus, and can be quit at any time.</summary>
public sealed class InterruptionTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_round_can_be_quit_during_a_respawn(bool withEscape)
    {
        using var arcade = NinjaAfterGoOn();
        if (withEscape)
            arcade.Host.Game.Input.Press(Key.Back);
        else
            arcade.Exit();
        arcade.Answer("Leave");
        Assert.True(arcade.Host.RunUntil(() => arcade.IsHome));
    }

    [Fact]
    public void Losing_the_focus_during_the_second_gong_costs_no_life()
    {
        using var arcade = NinjaAfterGoOn();
        arcade.Click(StartButton(arcade));
        arcade.Host.Run(1);
        arcade.Host.Game.SetFocus(false);
        arcade.Host.Run(30, frame: 0.05f);
        Assert.IsType<QuitModal>(arcade.Modals.Current);
        Assert.Equal(HitPointsManager.MaxHitPoints, arcade.Resolve<HitPointsManager>().HitPoints);

        arcade.Host.Game.SetFocus(true);
        arcade.Answer("Stay");
        Assert.True(arcade.Host.RunUntil(() => arcade.Play.IsOver, 60), "nothing is thrown any more");
    }

    [Fact]
    public void A_game_that_loads_without_the_focus_waits()
    {
        using var arcade = Enter(MiniGameType.BubbleSmile);
        arcade.Host.Game.SetFocus(false);
        arcade.Load();
        Assert.False(arcade.Host.RunUntil(() => arcade.Play.IsOver, 60, frame: 0.05f));
        Assert.IsType<QuitModal>(arcade.Modals.Current);
    }

    [Theory]
    [InlineData(MiniGameType.Plank, false)]
    [InlineData(MiniGameType.BubbleSmile, true)]
    public void Without_the_focus_the_music_stops_even_before_the_first_tap_and_after_a_game_over(MiniGameType type, bool isOver)
    {
        using var arcade = Enter(type);
        arcade.Load();
        arcade.Host.Run(1);
        Assert.Equal(isOver, arcade.Host.RunUntil(() => arcade.Modals.Current is MinigameCompleteModal, isOver ? 60 : 1));
        var music = arcade.Scene!.Root.GetInChildren<AudioSource>().Single(source => source.Bus == AudioMixer.Music);
        Assert.True(music.IsPlaying);
        arcade.Host.Game.SetFocus(false);
        arcade.Host.Run(0.1);
        Assert.False(music.IsPlaying);

        arcade.Host.Game.SetFocus(true);
        if (!isOver)
            arcade.Answer("Stay");
        arcade.Host.Run(0.1);
        Assert.True(music.IsPlaying);
    }

    private static Arcade Enter(MiniGameType type)
    {
        var arcade = new Arcade(type, tuning: ("stuffNinjaTutorialSteps", "0"));
        arcade.Game.Resolve<ITutorialService>().SetStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening);
        arcade.Game.Resolve<IMiniGamesService>().GetBestScore(type, 1);
        return arcade;
    }

    /// <summary>Loses a slicing round and continues it, so that the intro card waits for a tap again.</summary>
    private static Arcade NinjaAfterGoOn()
    {
        var arcade = Enter(MiniGameType.StuffNinja);
        arcade.Load();
        arcade.Click(StartButton(arcade));
        Assert.True(arcade.Host.RunUntil(() => arcade.Modals.Current is MinigameCompleteModal, 60));
        arcade.Answer("Go on");
        Assert.True(arcade.Play.IsRespawning);
        return arcade;
    }

    private static Node StartButton(Arcade arcade)
    {
        arcade.Host.Run(1);
        return arcade.Scene!.Root.Find("Start")!;
    }
}
