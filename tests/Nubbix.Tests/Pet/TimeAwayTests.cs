/*
 * Checks what happens to the pet's needs and the offline experience while the game is closed, and
 * that the drain during play runs at the same configured rates. The restart tests play one game,
 * dispose it so that its save reaches the folder, then open a second game on that folder, in the
 * main test with a shifted clock. Every expected level follows from the durations in Tuning, which
 * are in minutes.
 */
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Properties.Modifiers;

namespace Nubbix.Tests.Pet;

public sealed class TimeAwayTests : IDisposable
{
    /// <summary>
    /// In half an hour a 60-minute drain takes 0.5, so mood falls from 0.8 to 0.3, and the
    /// 180-minute energy drain takes 0.1667, from 0.2 to 0.0333. Sleep restores 0.051 percent per
    /// second, 0.918 in 1800 seconds, which gives 0.2 + 0.918 - 0.1667 = 0.9513.
    /// </summary>
    private static readonly (string, string)[] Tuning =
    [
        ("moodFullDrainDuration", "60"), ("satietyFullDrainDuration", "60"), ("washingFullDrainDuration", "60"), ("cleaningFullDrainDuration", "60"),
        ("energyFullDrainDuration", "180"), PetGame.TenAnHour,
        // the entry with an unknown type is skipped
        ("sleepBySecondImpact", """[{"type": 9, "impact": 1}, {"type": "Energy", "impact": 0.051}]"""),
    ];

    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    /// <summary>The pet is left at mood 0.8, satiety 0.9, washing 1 and energy 0.2.</summary>
    [Theory]
    [InlineData(0.5, false, false, 0.3, 0.4, 0.5, 0.0333, 0)]
    [InlineData(8, false, false, 0, 0, 0, 0, 80)]
    [InlineData(240, false, false, 0, 0, 0, 0, 100)]
    // asleep: energy rises through sleep while the usual drain also applies
    [InlineData(0.5, true, false, 0.3, 0.4, 0.5, 0.9513, 0)]
    [InlineData(8, true, false, 0, 0, 0, 1, 80)]
    [InlineData(240, true, false, 0, 0, 0, 1, 100)]
    // left awake with "isAutoSleepOnExit": the energy drain for the time away applies twice, once on its own and once as a deduction from what sleep restores
    [InlineData(0.5, false, true, 0.3, 0.4, 0.5, 0.7846, 0)]
    [InlineData(8, false, true, 0, 0, 0, 1, 80)]
    [InlineData(-3, false, false, 0.8, 0.9, 1, 0.2, 0)]
    public void Levels_sleep_and_experience_follow_the_time_away(
        double hours, bool isAsleep, bool isAutoSleep, float mood, float satiety, float washing, float energy, float experience)
    {
        (string, string)[] tuning = [.. Tuning, ("isAutoSleepOnExit", isAutoSleep ? "true" : "false")];
        DateTimeOffset left;
        using (var game = new PetGame(_folder.Path, tuning: tuning))
        {
            if (isAsleep)
                game.Host.Do(() => Assert.True(Command.Create<FallAsleep>(game.Home.Container).Execute().IsCompletedSuccessfully));
            game.Set(PropertyType.Mood, 0.8f);
            game.Set(PropertyType.Satiety, 0.9f);
            game.Set(PropertyType.Washing, 1);
            game.Set(PropertyType.Energy, 0.2f);
            // Read after the levels are set and just before the game quits, so that the hours away
            // count from these levels.
            left = game.Host.UtcNow;
        }

        using var later = new PetGame(_folder.Path, left + TimeSpan.FromHours(hours), tuning: tuning);
        // the tolerance covers the few seconds that start-up takes
        Assert.Equal(mood, later.Level(PropertyType.Mood), 0.005);
        Assert.Equal(satiety, later.Level(PropertyType.Satiety), 0.005);
        Assert.Equal(washing, later.Level(PropertyType.Washing), 0.005);
        // Hygiene isn't set before leaving. It starts full and drains as fast as washing, so both
        // end at the same level.
        Assert.Equal(washing, later.Level(PropertyType.Hygiene), 0.005);
        Assert.Equal(energy, later.Level(PropertyType.Energy), 0.005);
        // Eight hours at 10 points make 80, and 240 hours stop at the cap of 100. Half an hour
        // earns nothing, and neither does a clock that went back.
        Assert.Equal(experience, later.Resolve<IOfflineExperienceService>().OfflineXP);
        // The pet is awake again after the return, even if it was left asleep.
        Assert.Empty(later.Properties.GetPropertyModifiers(ModifiersTags.Sleeping));
        Assert.Equal(5, later.Properties.PropertiesModifiers.Count);
    }

    [Fact]
    public void The_range_of_a_need_survives_a_restart()
    {
        using (var game = new PetGame(_folder.Path))
            game.Properties.PropertiesSet.Get<MoodProperty>()!.Max = 2;
        using var later = new PetGame(_folder.Path);
        Assert.Equal(2, later.Properties.PropertiesSet.Get<MoodProperty>()!.Max);
    }

    [Fact]
    public void Per_frame_drain_adds_up_to_the_configured_rate()
    {
        using var game = new PetGame(tuning: Tuning);
        game.Set(PropertyType.Satiety, 1);
        game.Set(PropertyType.Energy, 1);
        game.Host.Run(120);

        // 120 seconds are a thirtieth of an hour. The tolerance equals about a tenth of a second
        // of satiety drain, so even small errors per frame would show.
        Assert.Equal(1 - 120 / 3600.0, game.Level(PropertyType.Satiety), 0.00003);
        Assert.Equal(1 - 120 / 10800.0, game.Level(PropertyType.Energy), 0.00003);
    }
}
