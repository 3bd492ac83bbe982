/*
 * Plays through recording, playback and saving in a headless game. The host renders nothing and
 * hears nothing, so Step supplies both after each frame: pictures as bright as the pet's mouth is
 * open, and microphone samples that are loud while _isLoud is set. A finished film can thus be
 * checked for timing and sync from its own pixels and samples. Wait, Press and Record advance
 * through Step, while Host.Run advances the game without these supplies. A typical test calls
 * Open, presses the record button to start and stop, accepts, and takes the Film from the playback
 * screen.
 */
using System.Diagnostics;
using System.Numerics;
using Nubbix.Game.FaceTracking;
using Nubbix.Game.FaceTracking.Networks;
using Nubbix.Game.Filming;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Permissions;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.UI.Filming;
using Nubbix.UI.Rewards;

namespace Nubbix.Tests.Filming;

/// <summary>Records films of the pet with mouse input. In place of rendered frames it supplies images whose brightness is the pet's mouth opening.</summary>
public sealed class FilmTests : IDisposable
{
    /// <summary>
    /// The place on the screen where holding the mouse opens the pet's mouth. Resting the pointer
    /// here is also the starting position for a recording.
    /// </summary>
    private static readonly Vector2 Nose = new(360, 760);

    private readonly TemporaryFolder _videos = new();
    private readonly PetGame _game;
    /// <summary>
    /// _isLoud decides what Step writes to the microphone. _wasProcessing stays true once Film has
    /// seen the processing screen.
    /// </summary>
    private bool _isLoud, _wasProcessing;
    /// <summary>
    /// Until this clock time Step writes no samples at all, which differs from writing silence. It
    /// stays 0 unless Film sets it.
    /// </summary>
    private double _silentUntil;

    public FilmTests() => _game = new PetGame();

    private HeadlessHost Host => _game.Host;
    private StackNavigator Screens => _game.Resolve<StackNavigator>(NavigatorId.RootScreens);
    private QueueNavigator Modals => _game.Resolve<QueueNavigator>(NavigatorId.RootModals);
    /// <summary>
    /// Fails the test when another screen is on top, so reading it doubles as a check. A test that
    /// needs the screen after leaving it must keep a reference.
    /// </summary>
    private VideoRecordingScreen Mirror => Assert.IsType<VideoRecordingScreen>(Screens.Current);
    private FilmSet Set => Host.Game.Scenes.Find(MirrorScene.Name)!.Container.Resolve<FilmSet>();

    /// <summary>
    /// The game goes first, because disposing it completes a save that is still writing into the
    /// folder. A test may already have disposed the game, so doing it twice must be harmless.
    /// </summary>
    public void Dispose()
    {
        _game.Dispose();
        _videos.Dispose();
    }

    /// <summary>
    /// Runs once with the film encoded during the recording and once with it encoded afterwards.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_film_has_the_recorded_timing_and_its_sound_is_in_sync(bool isLive)
    {
        using var game = new PetGame(tuning: ("isLiveRecorderEnabled", isLive ? "true" : "false"));
        // simulated time waits for the encoder, so a slow machine drops no frames
        game.Host.IsExpecting = () => game.Host.Game.Scenes.Find(MirrorScene.Name)?.Container.TryResolve<LiveRecorder>() is { IsBusy: true };
        var test = new FilmTests(game);
        var film = test.Film();
        // The processing screen must appear exactly when the film was not encoded live.
        Assert.NotEqual(isLive, test._wasProcessing);
        Assert.InRange(film.Length, 3.9, 4.1);
        var pixels = new byte[film.Width * film.Height * 4];
        // A picture counts as bright when its first channel is above 128, that is, when the mouth
        // is just over half open.
        var bright = Enumerable.Range(0, film.Count).Where(picture =>
        {
            film.Read(picture, pixels);
            return pixels[0] > 128;
        }).Select(film.TimeOf).ToArray();
        // Tests the sound every 10 ms, giving times in seconds like those of the bright pictures.
        var loud = Enumerable.Range(0, (int)(film.Length * 100)).Where(i => IsLoud(film.Sound!, i / 100.0)).Select(i => i / 100.0).ToArray();

        // the mouth is open from 1 to 2 s and from 3 to 3.5 s
        Assert.Equal([1, 2, 3, 3.5], Edges(bright, 0.06), (a, b) => Math.Abs(a - b) < 0.15);
        // Sound is compared with the picture rather than with the schedule, and more tightly,
        // because a mouth and voice that drift apart are worse than a common delay. The microphone
        // starts 0.7 s late in Film, so this also shows that a late start does not shift the
        // sound.
        Assert.Equal(Edges(bright, 0.06), Edges(loud, 0.06), (a, b) => Math.Abs(a - b) < 0.08);
    }

    [Fact]
    public void The_pet_leans_with_the_player_until_the_camera_stops_delivering_frames()
    {
        // Made before the screen opens, because TiltedFace skips the test when the networks are
        // missing.
        var (left, right) = (FaceTests.TiltedFace(lean: 15), FaceTests.TiltedFace(lean: -15));
        Open();
        var webcam = Host.Game.Webcam;
        (webcam.IsAllowed, webcam.State) = (true, SenseState.On);
        Host.IsExpecting = () => Set.Leader.IsBusy;
        // mirrored: the camera's right is the screen's left, which is +x in the world
        Wait(() => Sees(left) && Rotated(Vector3.UnitY).X > 0.15f);
        Wait(() => Sees(right) && Rotated(Vector3.UnitY).X < -0.15f);

        // From here on Sees is not called, so the camera delivers nothing more. The leader must
        // notice this by itself and let the pet turn towards the pointer again.
        Host.Game.Input.Move(Input.Mouse, Nose with { X = 30 });
        Wait(() => !Set.Leader.IsByCamera && Rotated(Vector3.UnitZ).X > 0.2f);

        // Runs as part of the condition in Wait, so a new camera frame arrives before each step.
        bool Sees(Picture picture)
        {
            webcam.Show(picture.Width, picture.Height, picture.Pixels, picture.Width * 4);
            return Set.Leader.IsByCamera;
        }
        // The x component of the turned up axis is the sine of the lean: 0.15 is about 9 degrees.
        // For the forward axis it shows a turn to the side.
        Vector3 Rotated(Vector3 from) => Vector3.Transform(from, Set.Face.Snapshot().FaceRotation);
    }

    /// <summary>
    /// A camera that delivers after 2 s must be used, while one that would need 60 s must not hold
    /// up the player.
    /// </summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(60, false)]
    public void The_loading_screen_waits_for_a_slow_camera_but_not_for_a_broken_one(double delay, bool isByCamera)
    {
        Assert.SkipUnless(FaceTracker.IsThere, "The game was built without the face networks");
        var webcam = Host.Game.Webcam;
        (webcam.IsAllowed, webcam.State) = (true, SenseState.Off);
        Host.Run(1);
        Host.Do(() => Screens.Push<VideoRecordingScreen>());
        Wait(() => Host.Game.Scenes.Find(MirrorScene.Name) is not null);
        var start = Host.Game.Clock.Time;
        Wait(() =>
        {
            if (Host.Game.Clock.Time - start > 0.5)
                webcam.State = SenseState.On;
            // A blank 4 x 4 picture has no face in it, so readiness depends on a frame arriving,
            // not on a face being found.
            if (Host.Game.Clock.Time - start > delay)
                webcam.Show(4, 4, new byte[64], 16);
            return Mirror.IsReady;
        });
        // With a delay of 2 the screen may not be ready before the first frame. With 60 it has to
        // give up by itself after 2.9 to 3.5 s.
        Assert.InRange(Host.Game.Clock.Time - start, Math.Min(delay, 2.9), 3.5);
        Assert.Equal((isByCamera, 0), (Set.Leader.IsByCamera, Mirror.NoFace.Scale.X));
    }

    [Fact]
    public void The_way_home_shows_no_empty_background()
    {
        Open();
        var mirror = Mirror;
        Host.Do(mirror.BackButton.Get<Button>()!.Click);
        Assert.True(Host.RunUntil(() =>
        {
            var shown = Host.Game.Scenes.All[0].Root.GetInChildren<BaseScreen>().Where(screen => screen == mirror || screen is LoaderAlert);
            // Multiplies what each screen lets through to get the visible share of the background.
            // Two screens at half opacity leave 0.25, the most that is allowed. With no screen at
            // all the result is 1 and the test fails.
            var background = shown.Aggregate(1f, (rest, screen) => rest * (1 - screen.Node.Get<CanvasGroup>()!.Alpha));
            Assert.InRange(background, 0, 0.25f);
            return Host.Game.Scenes.Find(HomeScene.Name) is not null;
        }));
        Host.Run(1);
        // The loader that covered the change of scene must be gone after a second, or it would
        // block the home screen.
        Assert.Null(_game.Resolve<QueueNavigator>(NavigatorId.RootLoader).Current);
    }

    [Fact]
    public void A_film_is_saved_only_when_the_player_asks_for_it()
    {
        // Since no converter with this name exists, the film is saved as WebM and can be read back
        // here.
        var album = _game.Resolve<VideoAlbum>();
        (album.Folder, album.Converter) = (Path.Combine(_videos.Path, "Nubbix"), "no-such-program");
        Film();
        var film = Assert.IsType<VideoPlaybackScreen>(Screens.Current);
        Press(film.BackButton);
        Host.Run(1);
        // Answering "No" to the discard question must keep the same playback screen, with its
        // film, open.
        Press(Assert.IsType<DiscardRecordingModal>(Modals.Current).Node.Find("No")!);
        Assert.Same(film, Screens.Current);

        Press(film.SaveButton);
        Wait(() => Modals.Current is FilmNewsModal);
        Host.Run(1);
        var file = Assert.Single(Directory.GetFiles(album.Folder));
        Assert.Matches(@"nubbix_06-01-2026_\d\d-\d\d\.webm$", file);
        Assert.Equal(4, new Film(File.ReadAllBytes(file)).Length, 0.1);
        Press(Modals.Current!.Node.Find("Play on")!);
        Press(film.ShareButton);
        Host.Run(5);
        // the folder's path stays on screen, in case no file manager opened
        Assert.Equal((album.Folder, 1, true), (film.PlaceWords.Text, film.SavePanel.Alpha, film.SaveState.IsActive));
        Press(film.BackButton);
        Host.Run(1);
        // Reading Mirror asserts that the previous press led straight back to the recording
        // screen, so a saved film raises no discard question.
        Press(Mirror.BackButton);
        Wait(() => Host.Game.Scenes.Find(HomeScene.Name) is not null);
    }

    [Fact]
    public void Two_films_saved_in_the_same_minute_get_separate_files()
    {
        var album = _game.Resolve<VideoAlbum>();
        (album.Folder, album.Converter) = (_videos.Path, "no-such-program");
        var film = new Film(FilmWriter.Write(16, 16, [FilmPicture.From(16, 16, new byte[16 * 16 * 4], TimeSpan.Zero)], TimeSpan.FromSeconds(1)));
        for (var i = 0; i < 2; i++)
        {
            // Saves on another thread while this one keeps stepping the game.
            var saving = Task.Run(() => album.Save(film, ""));
            Wait(() => saving.IsCompleted);
        }
        Assert.Equal(2, Directory.GetFiles(_videos.Path).Length);
    }

    [Fact]
    public void A_failed_save_shows_a_message_and_leaves_no_partial_file()
    {
        var album = _game.Resolve<VideoAlbum>();
        // a file at the folder's path makes saving fail
        album.Folder = Path.Combine(_videos.Path, "full");
        File.WriteAllText(album.Folder, "");
        Film();
        var film = Assert.IsType<VideoPlaybackScreen>(Screens.Current);
        Press(film.SaveButton);
        Wait(() => Modals.Current is FilmNewsModal);
        Host.Run(1);
        Press(Modals.Current!.Node.Find("Play on")!);
        // The first message must be gone, otherwise the next wait for a message would end at once
        // with the old one.
        Wait(() => Modals.Current is null);

        // if the converter fails, the film is saved as WebM, even when the failure comes only at the end, as on a full disk
        (album.Folder, album.Converter) = (Path.Combine(_videos.Path, "Nubbix"), Script("trap '' XFSZ; ulimit -f 8; exec ffmpeg \"$@\""));
        // The script limits ffmpeg to a few kilobytes of output and ignores the signal for
        // exceeding that, so ffmpeg meets a write error partway instead of being killed.
        Press(film.SaveButton);
        Wait(() => Modals.Current is FilmNewsModal);
        // A single file also proves that the converter's unfinished output was removed.
        Assert.EndsWith(".webm", Assert.Single(Directory.GetFiles(album.Folder)));
    }

    [Fact]
    public void Quitting_while_a_film_is_being_saved_still_saves_it()
    {
        var album = _game.Resolve<VideoAlbum>();
        (album.Folder, album.Converter) = (Path.Combine(_videos.Path, "Nubbix"), Script("exec sleep 100"));
        Film();
        Press(Assert.IsType<VideoPlaybackScreen>(Screens.Current).SaveButton);
        // The converter would sleep for 100 s, so the save is still under way here. Disposing must
        // leave one complete film behind.
        _game.Dispose();
        Assert.Equal(4, new Film(File.ReadAllBytes(Assert.Single(Directory.GetFiles(album.Folder)))).Length, 0.1);
    }

    [Fact]
    public void Recording_can_continue_after_processing_is_cancelled()
    {
        Open();
        // This second of film must outlast the cancelled processing. The recording after it is
        // added, which is why the final length is 2 s.
        Record(1);
        Host.Do(() => Mirror.AcceptButton.Get<Button>()!.Click());
        // Host.Run supplies no pictures, unlike Wait.
        Host.Run(0.5);
        var processing = Assert.IsType<VideoProcessingScreen>(_game.Resolve<QueueNavigator>(NavigatorId.RootAlerts).Current);
        // cancelling works even while no frames are rendered
        Host.Do(() => processing.Cross.Get<Button>()!.Click());
        Host.Run(1);
        Assert.Null(_game.Resolve<QueueNavigator>(NavigatorId.RootAlerts).Current);
        Record(1);
        Press(Mirror.AcceptButton);
        Wait(() => Screens.Current is VideoPlaybackScreen);
        Assert.Equal(2, Screens.Current!.Context.Resolve<Film>().Length, 0.1);
    }

    [Fact]
    public void The_screen_stays_awake_only_while_a_film_is_recorded()
    {
        Open();
        // The list holds the state expected after each press: start, stop, start. Before a press
        // the opposite must hold, hence NotEqual.
        foreach (var isRecording in new[] { true, false, true })
        {
            Assert.NotEqual(isRecording, Host.Game.App.KeepsScreenAwake);
            Press(Mirror.RecButton.Rect);
            Host.Run(1);
        }
        Assert.True(Host.Game.App.KeepsScreenAwake);
        // Leaves while the third recording is still running, so that going home has to release the
        // screen by itself.
        new Player(_game).ComeHome();
        Assert.False(Host.Game.App.KeepsScreenAwake);
    }

    [Fact]
    public void A_gift_that_becomes_due_during_a_recording_waits_until_the_player_is_home()
    {
        Open();
        Press(Mirror.RecButton.Rect);
        // The returned task is dropped because the gift cannot be given until the player is free,
        // and waiting for it here would block the recording.
        Host.Do(() => _ = _game.Resolve<IGifts>().GiveWhenFree(new SoapLevelReward()));
        Host.Run(3);
        Assert.True(Mirror.RecButton.IsActive);
        Host.Do(Screens.Pop);
        Assert.True(Host.RunUntil(() => Screens.Current is PresenterScreen));
        // The gift screen must not show up before the home scene is loaded.
        Assert.NotNull(Host.Game.Scenes.Find(HomeScene.Name));
    }

    [Fact]
    public void A_recording_pauses_at_its_maximum_duration_and_can_be_resumed_for_as_long_again()
    {
        using var game = new PetGame(tuning: ("recordingMaxDuration", "2"));
        var test = new FilmTests(game);
        test.Open();
        var mirror = test.Mirror;
        for (var part = 0; part < 2; part++)
        {
            test.Press(mirror.RecButton.Rect);
            // With a maximum of 2 s, the recording still runs at 1.8 s and has stopped by 2.5 s.
            // The film is 4 s long, not 5, so the time after the stop is not in it.
            game.Host.Run(1.8);
            Assert.True(mirror.RecButton.IsActive);
            game.Host.Run(0.7);
            Assert.False(mirror.RecButton.IsActive);
        }
        test.Press(mirror.AcceptButton);
        test.Wait(() => test.Screens.Current is VideoPlaybackScreen);
        Assert.Equal(4, test.Screens.Current!.Context.Resolve<Film>().Length, 0.1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Escape_leads_home_also_from_the_middle_of_a_film(bool isPaused)
    {
        Open();
        Press(Mirror.RecButton.Rect);
        Host.Run(2);
        if (isPaused)
            Press(Mirror.RecButton.Rect);
        new Player(_game).ComeHome();
    }

    [Fact]
    public void Following_the_tutorial_hand_records_and_saves_a_film()
    {
        // The tutorial is changed on the bootstrap signal, not straight away in the callback.
        // Every step whose name doesn't start with "VideoRecording" is marked as done, which
        // leaves just the filming steps for the hand to show.
        using var game = new PetGame(change: container => container.Resolve<SignalBus>().Subscribe<GameBootstrappedSignal>(() =>
        {
            var tutorial = container.Resolve<ITutorialService>();
            tutorial.Reopen();
            foreach (var step in Enum.GetValues<TutorialStep>().Where(step => !$"{step}".StartsWith("VideoRecording", StringComparison.Ordinal)))
                tutorial.SetStepCompleted(step);
        }));
        (game.Resolve<VideoAlbum>().Folder, game.Resolve<VideoAlbum>().Converter) = (_videos.Path, "no-such-program");
        var (test, newcomer) = (new FilmTests(game), new Newcomer(game));
        newcomer.Follow();
        test.Wait(() => test.Mirror.IsReady);
        // start, stop and accept the recording
        for (var gesture = 0; gesture < 3; gesture++)
            newcomer.Follow();
        test.Wait(() => test.Screens.Current is VideoPlaybackScreen);
        game.Host.Run(2);
        newcomer.Follow();
        test.Wait(() => test.Modals.Current is FilmNewsModal);
        // Nothing here times the recording, so its length follows from when the hand asks the
        // player to stop.
        Assert.InRange(new Film(File.ReadAllBytes(Assert.Single(Directory.GetFiles(_videos.Path)))).Length, 10, 12);
    }

    [Fact]
    public void Each_visit_asks_for_camera_and_microphone_unless_they_are_switched_off()
    {
        Host.Game.Microphone.State = SenseState.Off;
        Host.Game.Webcam.State = SenseState.Off;
        // The camera is of use only with the face networks, so without them the microphone is the
        // one question left. After each withdrawal one question fewer is expected.
        Assert.Equal(FaceTracker.IsThere ? 2 : 1, QuestionsOfVisit());
        _game.Resolve<IPermissionService>().Withdraw(PermissionType.Camera);
        Assert.Equal(1, QuestionsOfVisit());
        _game.Resolve<IPermissionService>().Withdraw(PermissionType.Microphone);
        Assert.Equal(0, QuestionsOfVisit());

        // Counts the permission questions of one visit, closing each without granting anything,
        // and returns home so that the next visit starts afresh.
        int QuestionsOfVisit()
        {
            var questions = 0;
            Host.Run(1);
            Host.Do(() => Screens.Push<VideoRecordingScreen>());
            Wait(() =>
            {
                if (Modals.Current is PermissionRequestModal { IsOpen: true } question)
                {
                    questions++;
                    Host.Run(4);
                    Press(question.Node.Find("Close")!);
                }
                return Mirror.IsReady;
            });
            new Player(_game).ComeHome();
            return questions;
        }
    }

    /// <summary>
    /// Wraps a game that a test has created with its own settings, to reuse the helpers below. The
    /// test keeps ownership and disposes the game itself.
    /// </summary>
    private FilmTests(PetGame game) => _game = game;

    /// <summary>Records a four-second film in which the microphone is loud whenever the mouth is open.</summary>
    private Film Film()
    {
        Host.Game.Microphone.State = SenseState.Off;
        Host.Do(() => _game.Resolve<IPermissionService>().TryGetPermission(PermissionType.Microphone));
        Host.Game.Microphone.State = SenseState.On;
        Open();
        Press(Mirror.RecButton.Rect);
        // Press takes no steps after the record button, so this is the moment at which the
        // recording starts.
        var start = Host.Game.Clock.Time;
        // some microphones take time to start
        _silentUntil = start + 0.7;
        foreach (var (time, isOpen) in new[] { (1, true), (2, false), (3, true), (3.5, false) })
        {
            Wait(() => Host.Game.Clock.Time - start >= time);
            if (isOpen)
                Host.Game.Input.Down(Input.Mouse, Nose);
            else
                Host.Game.Input.Up(Input.Mouse, Nose);
            // Switched together with the mouse button, so picture and sound should change at the
            // same time in the film.
            _isLoud = isOpen;
        }
        Wait(() => Host.Game.Clock.Time - start >= 4);
        Press(Mirror.RecButton.Rect);
        Host.Run(1);
        Press(Mirror.AcceptButton);
        Wait(() =>
        {
            // Checked in every step, because the processing screen is gone again by the time
            // playback opens.
            _wasProcessing |= _game.Resolve<QueueNavigator>(NavigatorId.RootAlerts).Current is VideoProcessingScreen;
            return Screens.Current is VideoPlaybackScreen;
        });
        Host.Run(1);
        return Screens.Current!.Context.Resolve<Film>();
    }

    /// <summary>Writes a shell script to use as the video converter, and returns its path.</summary>
    private string Script(string line)
    {
        var file = Path.Combine(_videos.Path, "converter");
        File.WriteAllText(file, $"#!/bin/sh\n{line}\n");
        // Unix systems run the script only with the execute permission, and Windows does not
        // support these modes.
        if (!OperatingSystem.IsWindows())
            File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        return file;
    }

    private void Open()
    {
        // wait for the home scene to fade in
        Host.Run(1);
        Host.Do(() => Screens.Push<VideoRecordingScreen>());
        Wait(() => Mirror.IsReady);
        Host.Game.Input.Move(Input.Mouse, Nose);
        Host.Run(1);
    }

    /// <summary>
    /// Stops one frame before the full time is reached, then steps for another second so that
    /// pictures and sound still under way can arrive.
    /// </summary>
    private void Record(double seconds)
    {
        Press(Mirror.RecButton.Rect);
        var start = Host.Game.Clock.Time;
        Wait(() => Host.Game.Clock.Time - start >= seconds - 1 / 60.0);
        Press(Mirror.RecButton.Rect);
        for (var i = 0; i < 60; i++)
            Step();
    }

    private void Press(Node button)
    {
        Assert.True(button.Get<Button>()!.CanBeClicked, button.Path);
        Host.Do(() => button.Get<Button>()!.Click());
        // Gives a change of screen half a second to finish. The record button is exempt because
        // callers measure time from its press.
        for (var i = 0; i < 30 && button.Name != "Record"; i++)
            Step();
    }

    /// <summary>Steps until the condition holds. The timeout is in real time, because encoding runs in real time.</summary>
    private void Wait(Func<bool> condition)
    {
        // The condition is checked before the first step, so nothing advances if it already holds.
        // It runs once per frame and may itself feed input to the game.
        var watch = Stopwatch.StartNew();
        while (!condition())
        {
            Assert.True(watch.Elapsed < TimeSpan.FromMinutes(2), string.Join('\n', Host.Log.TakeLast(5)));
            Step();
        }
    }

    /// <summary>Runs one frame and supplies a rendered image and microphone samples.</summary>
    private void Step()
    {
        Host.Step();
        // Matches only when the mirror scene is loaded and a picture has been requested. The game
        // steps first, so a request made in this frame is answered at once.
        if (Host.Game.Scenes.Find(MirrorScene.Name)?.Container.TryResolve<FilmSet>() is { Picture.IsReadbackPending: true } set)
        {
            var pixels = new byte[set.Picture.Width * set.Picture.Height * 4];
            // An opening of 0.5 gives 127, just below the threshold for a bright picture.
            Array.Fill(pixels, (byte)(set.Face.Snapshot().BlendShapes[Layers.JawOpen] * 255));
            Host.Do(() => set.Picture.CompleteReadback(pixels));
        }
        var clock = Host.Game.Clock;
        // Subtracting rounded totals keeps rounding errors from adding up. At a rate of 16,000,
        // three frames of 1/60 s would get 266, 267 and 267 samples, together exactly 800.
        var samples = (int)(clock.Time * Microphone.Rate) - (int)((clock.Time - clock.Delta) * Microphone.Rate);
        if (Host.Game.Microphone.IsUsed && clock.Time > _silentUntil)
            Host.Game.Microphone.Write([.. Enumerable.Range(0, samples).Select(i => _isLoud ? (short)(12_000 * Math.Sin(i / 20.0)) : (short)0)]);
    }

    /// <summary>
    /// Looks for a peak in 480 samples from the given time. The loud tone reaches 12,000 and
    /// silence is 0, so 2000 separates them clearly. A window that would run past the end counts as
    /// silent.
    /// </summary>
    private static bool IsLoud(AudioClip sound, double time)
    {
        var from = (int)(time * sound.OwnRate);
        return from + 480 < sound.Frames && sound.Samples.Span.Slice(from, 480).ToArray().Max(Math.Abs) > 2000;
    }

    /// <summary>Groups the times wherever they are at most "gap" seconds apart, and returns each group's first and last time.</summary>
    private static double[] Edges(double[] times, double gap) =>
        [times[0], .. times.Zip(times.Skip(1)).Where(pair => pair.Second - pair.First > gap).SelectMany(pair => new[] { pair.First, pair.Second }), times[^1]];
}
