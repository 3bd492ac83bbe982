/*
 * Ends games by power cut, by quitting during the start, with throwing listeners and with a
 * failing disk, then starts another game from the saved files and compares the progress. The main
 * game uses _folder, and _later receives the copy for a second game that runs while the first is
 * still open. xUnit creates a new instance of the class for each test, so both folders start
 * empty. The shared tuning fixes drain times and amounts, so that exact values can be expected.
 */
using Nubbix.App;
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok;
using Nubbix.Services.AppState;
using Nubbix.Services.Saving;
using Nubbix.Tests.Pet;
using Nubbix.UI.Saving;

namespace Nubbix.Tests.App;

/// <summary>Checks that progress survives every way in which the game can end.</summary>
public sealed class NothingLostTests : IDisposable
{
    private static readonly (string, string)[] Tuning = [("satietyFullDrainDuration", "60"), ("energyFullDrainDuration", "180"), ("isAutoSleepOnExit", "false"), PetGame.FiftyCakes, PetGame.TenAnHour];

    private readonly TemporaryFolder _folder = new();
    private readonly TemporaryFolder _later = new();

    public void Dispose()
    {
        _folder.Dispose();
        _later.Dispose();
    }

    /// <summary>Simulates a power cut: starts a second game from what is on disk now.</summary>
    private PetGame RestartAfterPowerCut(PetGame game)
    {
        game.Resolve<DataFolder>().Finish();
        // The running game isn't disposed first, so it can't save on its way out. File.Copy throws
        // if the target exists, so a test can restart only once.
        File.Copy(Path.Combine(_folder.Path, "preferences.json"), Path.Combine(_later.Path, "preferences.json"));
        return new PetGame(_later.Path, game.Host.UtcNow, tuning: Tuning);
    }

    [Fact]
    public void A_power_cut_in_a_long_session_loses_at_most_half_a_minute()
    {
        // Creates a save first, so that the measured session is that of a returning player.
        new PetGame(_folder.Path, tuning: Tuning).Dispose();
        using var game = new PetGame(_folder.Path, tuning: Tuning);
        // The hour passes before the changes are made. The 30 seconds run after them are then the
        // longest time that a save may take to include them.
        game.Host.Skip(TimeSpan.FromHours(1));
        game.Host.Step();
        game.Set(PropertyType.Satiety, 0.8f);
        game.Foods.RemoveFood(FoodType.Cake);
        game.Host.Do(() => game.Experience.AddExperience(31));
        game.Host.Run(30, frame: 0.1f);

        using var next = RestartAfterPowerCut(game);
        Assert.Equal(game.Foods.GetFoodRecordByType(FoodType.Cake).Count, next.Foods.GetFoodRecordByType(FoodType.Cake).Count);
        Assert.Equal((game.Experience.Level, game.Experience.CurrentXP), (next.Experience.Level, next.Experience.CurrentXP));
        // the needs are saved together with their timestamp, so they don't drop twice for the same period
        Assert.Equal(game.Level(PropertyType.Satiety), next.Level(PropertyType.Satiety), 0.005);
        // The second game starts at the moment of the cut, so no time away may be rewarded.
        Assert.Equal(0, next.Resolve<IOfflineExperienceService>().OfflineXP);
    }

    [Fact]
    public void Quitting_on_the_splash_screen_keeps_the_offline_progress()
    {
        DateTimeOffset morning;
        using (var game = new PetGame(_folder.Path, tuning: Tuning))
        {
            // The command has to finish at once, as no frame runs between it and the end of the
            // game.
            game.Host.Do(() => Assert.True(Command.Create<FallAsleep>(game.Home.Container).Execute().IsCompletedSuccessfully));
            game.Set(PropertyType.Energy, 0.2f);
            morning = game.Host.UtcNow.AddHours(8);
        }

        var journal = Path.Combine(_folder.Path, "events.log");
        // Compared again after all the restarts, to show that the log is continued and not started
        // afresh.
        var firstEvent = File.ReadLines(journal).First();
        var hasArrived = false;
        // Each pass opens the same folder and quits 0.1 seconds later than the one before: at 0,
        // 0.1, 0.2 and so on, until the home scene is reached. This covers quitting at many points
        // of the start, and the damage of any pass would carry over to the next.
        for (var seconds = 0.0; !hasArrived; seconds += 0.1)
        {
            using var host = new HeadlessHost(new AppScene { StartsAfterLessons = true }, start: morning, install: container => container.Instance(DataFolder.Open(_folder.Path, container.Resolve<Log>())));
            host.Run(seconds);
            hasArrived = host.Game.Scenes.Find(HomeScene.Name) is not null;
            // The pass that reaches home isn't told to quit, as only an end on the splash screen
            // is examined.
            if (!hasArrived)
                host.Game.Quit();
        }

        Assert.Equal(firstEvent, File.ReadLines(journal).First());
        using var next = new PetGame(_folder.Path, morning, tuning: Tuning);
        // Eight hours asleep raise the energy from 0.2 to full, and at ten points an hour they
        // give the 80 below. Both would be lower if a splash screen run had used up part of the
        // absence.
        Assert.Equal(1, next.Level(PropertyType.Energy), 0.005);
        Assert.Equal(80, next.Resolve<IOfflineExperienceService>().OfflineXP);
    }

    [Fact]
    public void A_listener_that_throws_does_not_prevent_saving()
    {
        using (var game = new PetGame(_folder.Path, tuning: Tuning, change: container =>
        {
            // The three listeners fail at different stages of losing focus: the focus event, the
            // state signal and the moment before saving.
            container.Resolve<AppEvents>().FocusChanged += _ => throw new InvalidOperationException("focus");
            container.Resolve<SignalBus>().Subscribe<AppStateChangeSignal>(() => throw new InvalidOperationException("signal"));
            container.Resolve<ISavingService>().OnBeforeSave.AddListener(() => throw new InvalidOperationException("save"));
        }))
        {
            game.Set(PropertyType.Energy, 0.2f);
            game.Host.Game.SetFocus(false);
            // A listener may fail more than once and in any order, so messages are reduced to
            // distinct ones and sorted. All three must be there, or a failure has kept a later
            // listener from being called.
            Assert.Equal(["focus", "save", "signal"], game.Host.Log.Where(entry => entry.Level == LogLevel.Error).Select(entry => entry.Exception!.Message).Distinct().Order());
        }
        using var next = new PetGame(_folder.Path, tuning: Tuning);
        Assert.Equal(0.2f, next.Level(PropertyType.Energy), 0.005);
    }

    [Fact]
    public void A_full_disk_is_reported_and_saving_resumes_when_there_is_space_again()
    {
        using var game = new PetGame(_folder.Path, tuning: Tuning);
        var modals = game.Resolve<QueueNavigator>(NavigatorId.RootModals);
        // Earlier writes are completed first, so that only later ones meet the obstacle.
        game.Resolve<DataFolder>().Finish();
        // a directory at the file's path makes the write fail, even for root
        var obstacle = Directory.CreateDirectory(Path.Combine(_folder.Path, "preferences.json.new"));
        game.Host.Run(25, frame: 0.1f);
        game.Resolve<DataFolder>().Finish();
        // The failure is known after Finish, but the modal needs some frames to open.
        game.Host.Run(1);
        Assert.IsType<UnsavedModal>(modals.Current);

        obstacle.Delete();
        // Changes the progress after the obstacle is gone, so the 49 cakes left of 50 can only
        // come from a write that succeeded afterwards.
        game.Foods.RemoveFood(FoodType.Cake);
        game.Host.Run(25, frame: 0.1f);
        using var next = RestartAfterPowerCut(game);
        Assert.Equal(49, next.Foods.GetFoodRecordByType(FoodType.Cake).Count);
        Assert.True(game.Resolve<DataFolder>().IsWritable);
    }
}
