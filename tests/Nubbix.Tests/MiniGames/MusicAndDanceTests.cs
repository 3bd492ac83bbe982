using Nubbix.Game.Friends;
using Nubbix.Game.MiniGames;
using Nubbix.Game.MiniGames.MusicAndDance;
using Nubbix.Game.MiniGames.MusicAndDance.Hall;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Settings;
using Nubbix.UI.MiniGames;

namespace Nubbix.Tests.MiniGames;

/// <summary>Plays the dance game with the mouse, hitting and missing notes.</summary>
public sealed class MusicAndDanceTests
{
    private readonly Random _random = new(7);

    [Fact]
    public void Hits_add_dancers_and_three_misses_lose_the_round()
    {
        using var arcade = Enter();
        var rounds = RandomRun.IsLong ? 200 : 10;
        for (var round = 1; round <= rounds; round++)
        {
            var goal = round % 10 == 0 ? 40 : _random.Next(3, 20);
            Hit(arcade, goal);
            Assert.Equal(Math.Min(5, 1 + goal / 5), arcade.Resolve<MusicAndDanceCompanionsManager>().ActiveCompanions.Count);
            Assert.Equal(3, Health(arcade));

            Assert.True(arcade.Host.RunUntil(() => arcade.Modals.Current is MinigameCompleteModal || GoOn(arcade), 60), $"no game over in round {round}");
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

    [Fact]
    public void A_new_dancer_walks_to_the_floor_before_it_dances_with_the_others()
    {
        using var arcade = Enter();
        var dancers = arcade.Resolve<MusicAndDanceCompanionsManager>();
        arcade.Host.Do(dancers.SetNextStage);
        arcade.Host.Run(0.5);
        arcade.Host.Do(() => dancers.TriggerAnimationOnActiveCompanions(DanceTrigger.DanceAlt));
        arcade.Host.Run(0.1);
        Assert.Equal(["DanceAlt", "Walk"], Clips());
        arcade.Host.Do(dancers.SetNextStage);
        arcade.Host.Run(0.2);
        arcade.Host.Do(() => dancers.TriggerAnimationOnActiveCompanions(DanceTrigger.DanceAlt));
        arcade.Host.Run(0.1);
        Assert.Equal(["DanceAlt", "Walk", "Walk"], Clips());
        // they arrive in a pause, too
        arcade.Host.Do(() => arcade.Play.Pause(this));
        arcade.Host.Run(4);
        Assert.Equal(["Dance", "Dance", "Dance"], Clips());

        IEnumerable<string?> Clips() => dancers.ActiveCompanions.Select(dancer => dancer.Node.GetInChildren<Friend>().Single().Animator.Actions.Current?.Name);
    }

    [Fact]
    public void Beats_are_detected_in_every_song_even_when_the_music_is_muted()
    {
        using var arcade = Enter();
        var music = arcade.Resolve<MusicAndDanceMusicPlayer>();
        var (heard, played, last) = (new List<float>(), 0f, 0f);
        Assert.True(arcade.Resolve<Preferences>().Has("MusicAndDanceSettings/MNDMUSIC"));
        arcade.Host.Do(() => music.SetMnDMusicStatus(false));
        music.OnBeat.AddListener(() => heard.Add(MathF.Abs(music.Beats - MathF.Round(music.Beats))));
        arcade.Host.Run(0.5);
        Assert.InRange(arcade.Host.Listen(0.5).Max(MathF.Abs), 0, 0.001f);

        arcade.Host.RunUntil(() =>
        {
            played += Math.Max(0, music.Beats - last);
            last = music.Beats;
            return false;
        }, 400);
        Assert.InRange(heard.Count, 0.9f * played, played);
        Assert.True(heard.Count(error => error < 0.15f) > 0.95 * heard.Count, "the detected beats don't match the song's tempo");
        Assert.False(new MusicAndDanceMusicPlayer(arcade.Resolve<IMiniGamesEventsProvider>(), new AudioMixer(arcade.Host.Game.Clock), arcade.Resolve<Preferences>(), arcade.Resolve<Tweens>(), _random).GetMnDMusicStatus());
    }

    [Fact]
    public void The_dance_has_its_own_music_switch()
    {
        using var arcade = Enter();
        arcade.Host.Do(() => arcade.Resolve<ISettingsService>().SetMusicStatus(false));
        arcade.Host.Do(() => arcade.Resolve<MusicAndDanceMusicPlayer>().SetMnDMusicStatus(true));
        arcade.Host.Run(0.5);
        Assert.True(arcade.Host.Listen(0.5).Max(MathF.Abs) > 0.01f);
    }

    [Fact]
    public void A_song_that_starts_during_a_pause_is_silent_until_the_round_resumes()
    {
        using var arcade = Enter();
        Hit(arcade, 4);
        AudioSource Song() => arcade.Scene!.Root.GetInChildren<AudioSource>().Single(source => source.IsPlaying && source.Bus == "MnDVol");
        var (song, volume) = (Song(), Song().Volume);
        Assert.True(arcade.Host.RunUntil(() => Places().Length > 0, 5));
        arcade.Host.Game.SetFocus(false);
        arcade.Host.Run(1);
        var places = Places();
        Assert.True(arcade.Host.RunUntil(() => song.Position < 1 || !song.IsPlaying, 100));
        arcade.Host.Run(0.2);
        Assert.Equal(0, Song().Volume);
        Assert.Equal(places, Places());

        arcade.Host.Game.SetFocus(true);
        arcade.Answer("Stay");
        Assert.Equal(volume, Song().Volume);
        Assert.NotEqual(places, Places());
        Assert.Empty(arcade.Player.Errors);

        float[] Places() => [.. arcade.Resolve<MusicAndDanceUI>().NoteItems.Select(note => note.MiddleOnScreen.Y)];
    }

    [Fact]
    public void After_a_pause_the_next_note_and_the_next_speed_up_take_their_full_time()
    {
        using var arcade = Enter();
        Hit(arcade, 2);
        var (notes, mode) = (arcade.Resolve<MusicAndDanceUI>(), arcade.Resolve<MusicAndDanceModeProvider>());
        arcade.Host.Run(1);
        arcade.Host.Do(() => arcade.Play.Pause(this));
        arcade.Host.Run(5);
        var (count, speed) = (notes.NoteItems.Count, mode.MusicAndDanceParameters.NotesSpeed);

        arcade.Host.Do(() => arcade.Play.Resume(this));
        arcade.Host.Run(0.9);
        Assert.Equal(speed, mode.MusicAndDanceParameters.NotesSpeed);
        arcade.Host.Run(0.8);
        Assert.True(mode.MusicAndDanceParameters.NotesSpeed > speed);
        Assert.Equal(count, notes.NoteItems.Count);
        arcade.Host.Run(0.5);
        Assert.Equal(count + 1, notes.NoteItems.Count);
    }

    [Fact]
    public void Missing_parameters_are_zero()
    {
        using var arcade = Enter(("musicAndDanceParameters", """{"spawnNotesDelay": 3, "notesSpeed": 2}"""));
        arcade.Host.Run(2);
        Assert.Equal(new MusicAndDanceParameters(3, 0, 2, 0, 0), arcade.Resolve<MusicAndDanceModeProvider>().MusicAndDanceParameters);
    }

    [Fact]
    public void Notes_missed_in_the_same_frame_cause_one_game_over()
    {
        using var arcade = Enter();
        Hit(arcade, 2);
        arcade.Host.Do(() =>
        {
            for (var note = 0; note < 5; note++)
                arcade.Resolve<MusicAndDanceUI>().CreateNoteItem();
        });
        arcade.Lose();
        var ball = arcade.Scene!.Root.GetInChildren<DiscoBall>().Single().Node.Find("Ball")!;
        var rotation = ball.Rotation;
        arcade.Host.Run(1);
        Assert.Equal(rotation, ball.Rotation);
        arcade.Answer("Go on");
        Assert.NotEqual(rotation, ball.Rotation);
        Assert.Null(arcade.Modals.Current);
        Assert.Equal(3, Health(arcade));
        Hit(arcade, 3);
        Assert.Empty(arcade.Player.Errors);
    }

    [Fact]
    public void Points_scored_before_a_stage_result_appears_call_for_no_second_result()
    {
        using var arcade = Enter(("musicAndDanceStageScoreCount", "1"));
        arcade.Host.Do(() => arcade.Resolve<IMiniGameProgressManager>().AddScore(1));
        arcade.Host.Do(() => arcade.Resolve<IMiniGameProgressManager>().AddScore(1));
        for (var result = 0; result < 2; result++)
        {
            Assert.True(arcade.Host.RunUntil(() => arcade.Screens.Current is MiniGameRewardScreen, 2), "no result");
            arcade.Answer("Continue");
            Assert.Null(arcade.Screens.Current);
            arcade.Host.Do(() => arcade.Resolve<IMiniGameProgressManager>().AddScore(1));
        }
    }

    private static Arcade Enter(params (string Key, string Json)[] tuning)
    {
        // the notes come slowly enough that the bot misses none while it waits for modals
        var pace = ("musicAndDanceParameters", """
            {"spawnNotesDelay": 2, "spawnNoteDelayDecreaseAmountPerSecond": 0.01, "notesSpeed": 1, "notesSpeedIncreadeAmountPerSecond": 0.005, "changeTargetNotesEvery": 5}
            """);
        var arcade = new Arcade(MiniGameType.MusicAndDance, tuning: [pace, .. tuning]);
        arcade.Game.Resolve<ITutorialService>().SetStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening);
        arcade.Enter();
        return arcade;
    }

    private static int Health(Arcade arcade) => arcade.Resolve<MusicAndDanceUI>().HealthBar.Health;

    /// <summary>Hits this many notes, tapping the lowest one as soon as it is a third of the way down the screen.</summary>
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

    /// <summary>Continues if a stage's result is shown. Always returns false, for use in wait conditions.</summary>
    private static bool GoOn(Arcade arcade)
    {
        if (arcade.Screens.Current is MiniGameRewardScreen)
            arcade.Answer("Continue");
        return false;
    }
}
