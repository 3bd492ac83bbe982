using Nubbix.Game.Services.Experience;

namespace Nubbix.Tests.Pet;

public class ExperienceTests
{
    [Fact]
    public void A_large_gain_passes_levels_and_a_full_level_waits_for_the_next_gain()
    {
        using var game = new PetGame(tuning: ("levelsExperience", "[0, 100, 200, 300, 500, 1000]"));
        var told = new List<string>();
        var signals = game.Resolve<SignalBus>();
        signals.Subscribe<XPGainedSignal>(signal => told.Add($"+{signal.Value}"));
        signals.Subscribe<LevelUpSignal>(signal => told.Add($"level {signal.Level}"));

        game.Host.Do(() =>
        {
            game.Experience.AddExperience(90 - game.Experience.CurrentXP);
            told.Clear();
            game.Experience.AddExperience(10);
            game.Experience.AddExperience(1);
        });
        Assert.Equal(["+10", "+0", "+1", "level 2"], told);

        told.Clear();
        game.Host.Do(() => game.Experience.AddExperience(199 + 300 + 500 + 50));
        Assert.Equal(["+199", "+300", "+500", "+50", "level 5"], told);
        Assert.Equal(800, game.Experience.TargetXP);
        Assert.Throws<ArgumentOutOfRangeException>(() => game.Experience.AddExperience(-1));
    }

    [Fact]
    public void A_level_table_that_would_never_end_is_not_used()
    {
        using var game = new PetGame(tuning: ("levelsExperience", "[0, 100, 0]"));
        game.Host.Do(() => game.Experience.AddExperience(5000));
        Assert.InRange(game.Experience.Level, 2, 25);
    }
}
