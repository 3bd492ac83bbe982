/*
 * Checks three parts of a round's worth against one hand-written tuning: the gift chosen for a
 * score, the experience for points, and the change to the pet's properties. The constructor loads
 * the shared arcade before a test resolves services from it. A test that needs different tuning
 * builds and loads its own arcade.
 */
using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Properties;

namespace Nubbix.Tests.MiniGames;

/// <summary>Tests a round's rewards, experience and effect on the pet's properties.</summary>
public sealed class WorthTests : IDisposable
{
    private readonly Arcade _arcade = new(tuning:
    [
        ("miniGamesRewards", """
            [{"minScore": 0, "configs": [{"rewards": [{"type": "Food", "value": "Worm"}]}]},
             {"minScore": 50, "configs": [{"rewards": [{"type": "Food", "value": "Apple"}]}, {"rewards": []}]},
             {"minScore": 100, "configs": [{"rewards": [{"type": "Food", "value": "Cake"}]}]},
             {"minScore": 200, "configs": []}]
            """),
        ("snakeScoreParameters", """{"scoresToExperience": 0.5}"""), ("miniGameXPCapForSession", "50"),
        ("snakeImpact", """{"activationEnergy": 10, "positiveActionsToActivate": 2, "positiveActionsToApplyImpact": 3, "impact": [{"type": "Mood", "impact": 5}, {"type": "Satiety", "impact": -15}], "maxImpact": [{"type": "Mood", "impact": 40}, {"type": "Satiety", "impact": 20}]}"""),
    ]);

    public WorthTests() => _arcade.Load();

    public void Dispose() => _arcade.Dispose();

    [Fact]
    public void The_highest_gift_that_a_score_reaches_is_not_given_twice_in_a_row()
    {
        var rewards = _arcade.Resolve<MiniGameRewards>();
        // The array is evaluated in order, so a choice can depend on the one before it. `Single()`
        // also fails the test if a choice holds no food, as with the empty second config of the
        // tier from 50 points.
        int[] scores = [120, 120, 120, 200];
        // the tier from 200 points has no rewards of its own
        Assert.Equal(["Cake", "Apple", "Cake", "Cake"], scores.Select(score => rewards.Choose(score, experience: 0).Rewards.OfType<FoodLevelReward>().Single().FoodType.ToString()));
    }

    /// <summary>
    /// With 0.5 experience per point, 7 points give 3.5, which is cut to 3, and a billion points
    /// stop at the session cap of 50. A negative score gives 0.
    /// </summary>
    [Theory]
    [InlineData(-5, 0)]
    [InlineData(7, 3)]
    [InlineData(1_000_000_000, 50)]
    public void Points_are_experience_up_to_a_limit(int score, int experience)
    {
        var progress = _arcade.Resolve<IMiniGameProgressManager>();
        progress.SetScore(score);
        Assert.Equal(experience, progress.GetExp());
    }

    /// <summary>
    /// Two actions activate the impact and three more apply it once, so 4 actions cost only energy
    /// and 5 also change the properties. Sixty actions apply it 19 times: mood 95 is cut to 40 and
    /// satiety -285 to -20.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 0)]
    [InlineData(4, 10, 0, 0)]
    [InlineData(5, 10, 5, -15)]
    [InlineData(60, 10, 40, -20)]
    public void Positive_actions_cost_energy_once_and_change_properties_up_to_a_limit(int actions, int energy, int mood, int satiety)
    {
        var before = _arcade.Game.Level(PropertyType.Energy);
        var impact = _arcade.Resolve<MiniGameImpactAccumulator>();
        for (var action = 0; action < actions; action++)
            impact.TriggerPositiveAction();
        impact.CollectTotalImpact();
        // Tuning counts energy in points and the level is a fraction, so 10 points lower it by
        // 0.1.
        Assert.Equal(before - energy / 100f, _arcade.Game.Level(PropertyType.Energy), 0.001f);
        Assert.Equal((mood, satiety), (Total(PropertyType.Mood), Total(PropertyType.Satiety)));

        int Total(PropertyType type) => (int)impact.TotalImpact.Where(change => change.Type == type).Sum(change => change.Impact);
    }

    [Fact]
    public void An_impact_without_an_activation_costs_no_energy_and_counts_every_action()
    {
        // Without "maxImpact" nothing is cut: two actions of 30 give 60.
        using var arcade = new Arcade(tuning: ("snakeImpact", """{"positiveActionsToApplyImpact": 1, "impact": [{"type": "Mood", "impact": 30}]}"""));
        arcade.Load();
        var (energy, impact) = (arcade.Game.Level(PropertyType.Energy), arcade.Resolve<MiniGameImpactAccumulator>());
        for (var action = 0; action < 2; action++)
            impact.TriggerPositiveAction();
        impact.CollectTotalImpact();
        Assert.Equal(energy, arcade.Game.Level(PropertyType.Energy));
        Assert.Equal([new PropertyModificationData(PropertyType.Mood, 60)], impact.TotalImpact);
    }
}
