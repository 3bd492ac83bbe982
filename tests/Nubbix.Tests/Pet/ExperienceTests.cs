/*
 * Checks how experience is gained, held back, saved and limited. Gains go either directly through
 * AddExperience or indirectly through a change of the Washing property, which
 * PropertyChangeXPManager turns into experience. The level table comes from tuning or from an
 * experiment, so the tests can choose the targets or make them invalid.
 */
using Nubbix.Configs.RemoteConfig;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Properties;
using Nubbix.Services.RemoteConfig;
using Nubbix.Tests.Home;
using Nubbix.Tests.Services;
using Nubbix.UI.Garden;

namespace Nubbix.Tests.Pet;

public class ExperienceTests
{
    [Fact]
    public void A_large_gain_passes_levels_and_a_full_level_waits_for_the_next_gain()
    {
        // targets are limited to the range 0 to 800
        using var game = new PetGame(tuning: ("levelsExperience", "[-1, 100, 200, 300, 500, 1000]"));
        var events = new List<string>();
        var signals = game.Resolve<SignalBus>();
        signals.Subscribe<XPGainedSignal>(signal => events.Add($"+{signal.Value}"));
        signals.Subscribe<LevelUpSignal>(signal => events.Add($"level {signal.Level}"));

        game.Host.Do(() =>
        {
            // Brings the first level to 90 of 100, whatever the game started with. This works only
            // if it starts with at most 90, because a negative gain throws.
            game.Experience.AddExperience(90 - game.Experience.CurrentXP);
            events.Clear();
            game.Experience.AddExperience(10);
            game.Experience.AddExperience(1);
        });
        // The gain of 10 fills the level to 100 without ending it. The next gain of 1 first adds
        // the missing 0 to the old level and then 1 to level 2.
        Assert.Equal(["+10", "+0", "+1", "level 2"], events);

        events.Clear();
        // Level 2 holds 1 of 200, so 199 fills it, 300 and 500 fill levels 3 and 4, and 50 remain
        // for level 5. Only the level reached at the end is signalled.
        game.Host.Do(() => game.Experience.AddExperience(199 + 300 + 500 + 50));
        Assert.Equal(["+199", "+300", "+500", "+50", "level 5"], events);
        Assert.Equal(800, game.Experience.TargetXP);
        Assert.Throws<ArgumentOutOfRangeException>(() => game.Experience.AddExperience(-1));
    }

    [Fact]
    public void Care_experience_is_given_when_the_last_of_several_pauses_ends()
    {
        using var game = new PetGame();
        var manager = game.Home.Container.Resolve<PropertyChangeXPManager>();
        game.Set(PropertyType.Washing, 0);
        var before = game.Experience.CurrentXP;

        // Pauses are counted, so two stops need two starts. The gain from washing is held back
        // after the first start and paid after the second.
        manager.StopTracking();
        manager.StopTracking();
        manager.StartTracking();
        game.Set(PropertyType.Washing, 0.1f);
        game.Host.Step();
        Assert.Equal(before, game.Experience.CurrentXP);

        manager.StartTracking();
        game.Host.Step();
        Assert.True(game.Experience.CurrentXP > before);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Experience_from_a_bath_is_kept_if_the_player_goes_straight_to_the_garden_or_quits(bool quits)
    {
        using var folder = new TemporaryFolder();
        float before;
        // The block disposes of the first game before the next one opens the same folder.
        using (var game = new PetGame(folder.Path))
        {
            game.Set(PropertyType.Washing, 0.2f);
            game.Host.Run(1);
            before = game.Experience.CurrentXP;
            new Player(game).GoTo("Hygiene");
            game.Set(PropertyType.Washing, 1);
            game.Host.Run(1);
            // On the Hygiene screen the experience for the bath is still held back, a second after
            // the change.
            Assert.Equal(before, game.Experience.CurrentXP);
            if (!quits)
            {
                game.Host.Do(() => Command.Launch<GoToGarden>(game.Host.Game.Container));
                game.Host.Run(3);
                Assert.True(game.Experience.CurrentXP > before + 5);
            }
        }
        using var next = new PetGame(folder.Path);
        // The upper limit also catches a double payment: in the garden case more than 5 was
        // already paid, so twice that would exceed 10.
        Assert.InRange(next.Experience.CurrentXP, before + 5, before + 10);
    }

    [Theory]
    [InlineData("[0, 100, 0]")]
    [InlineData("[0, 1e-30]")]
    [InlineData("[0]")]
    [InlineData("many")]
    public void An_invalid_level_table_falls_back_to_the_default(string table)
    {
        using var game = new PetGame(change: container => container.Value<ISplitwell>(new Experiments(("levelsExperience", table))), hasLevels: true);
        // Entry 1 of the table is the target of the first level.
        Assert.Equal((float)new RemoteConfigDefaults().GetDefaults()["levelsExperience"]![1]!, game.Experience.TargetXP);
        // A huge gain must stop at the last level, 26, with the experience held at its target.
        game.Host.Do(() => game.Experience.AddExperience(float.MaxValue));
        Assert.Equal((26, game.Experience.TargetXP), (game.Experience.Level, game.Experience.CurrentXP));
    }
}
