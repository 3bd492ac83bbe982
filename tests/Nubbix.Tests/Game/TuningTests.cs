using Nubbix.Configs.RemoteConfig;
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Services.RemoteConfig;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;

namespace Nubbix.Tests.Game;

/// <summary>Checks what the shipped tuning gives a new player, and that invalid tuning is survived.</summary>
public class TuningTests
{
    [Fact]
    public void The_first_lessons_end_at_level_two_with_a_healthy_pet_and_food_for_two_days()
    {
        using var game = new PetGame(hasLevels: true, tuning: ("skipTutorial", "false"));
        new Newcomer(game).FollowUntil(TutorialStep.EnergyContext);
        Assert.InRange(game.Host.SinceStart, TimeSpan.Zero, TimeSpan.FromMinutes(4));
        Assert.Equal(2, game.Experience.Level);
        Assert.All([PropertyType.Mood, PropertyType.Satiety, PropertyType.Hygiene], need => Assert.InRange(game.Level(need), 0.6f, 1));
        Assert.InRange(game.Foods.FoodRecords.Sum(food => food.Count), 20, 30);
    }

    /// <summary>Sets every key to the same invalid text, then feeds the pet, skips time and puts it to sleep.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("[null]")]
    [InlineData("[]")]
    [InlineData("{}")]
    [InlineData("[{}]")]
    [InlineData("NaN")]
    [InlineData("1e39")]
    [InlineData("-1")]
    [InlineData("0")]
    [InlineData("999999999")]
    [InlineData("99999999999999999999")]
    [InlineData("[0,1e-30]")]
    [InlineData("""[{"type":0,"impact":1e39}]""")]
    [InlineData("""[{"type":0,"impact":999999999,"count":999999999}]""")]
    [InlineData("""[{"type":99,"impact":1,"count":1}]""")]
    [InlineData("""[{"key":"home","entries":[null]}]""")]
    [InlineData("\"\\ud800\"")]
    [InlineData(null)]
    public void No_invalid_tuning_value_stops_the_game(string? text)
    {
        var keys = new RemoteConfigDefaults().GetDefaults().Select(pair => pair.Key);
        using var game = new PetGame(change: container => container.Value<ISplitwell>(new Experiments(keys.Select(key => (key, text)))));

        game.Host.Do(() =>
        {
            _ = game.Feed(FoodType.Cake);
            game.Properties.PropertiesSet.Get(PropertyType.Mood)!.UpdateLevelValue(0.5f);
            Command.Create<Timeskip>(game.Home.Container).Execute();
            Command.Create<ReceiveAdsFoodBox>(game.Home.Container).Execute();
        });
        game.Host.Run(5);
        game.Host.Do(() => _ = Command.Create<FallAsleep>(game.Home.Container).Execute());
        game.Host.Run(1);

        Assert.All(Enum.GetValues<PropertyType>(), type => Assert.InRange(game.Level(type), 0, 1));
        Assert.InRange(game.Experience.Level, 0, 26);
        Assert.All(game.Foods.FoodRecords, food => Assert.True(food.Count > 0 && Enum.IsDefined(food.Type)));
        // every logged error names the unreadable key or what it sets
        Assert.All(game.Host.Log.Where(entry => entry.Level == LogLevel.Error), entry => Assert.Contains([.. keys, "priority localization entities", "default body color"], entry.Text.Contains));
    }

    /// <summary>For lists that the game can do without, the default doesn't replace an unreadable value.</summary>
    [Fact]
    public void An_unreadable_list_of_effects_or_restrictions_from_the_server_counts_as_empty()
    {
        string[] keys = ["foodsImpact", "sleepingRestrictions", "expiriencePropertyImpact", "initialSubstances"];
        using var game = new PetGame(change: container => container.Value<ISplitwell>(new Experiments(keys.Select(key => (key, (string?)"nonsense")))));
        Assert.Empty(game.Foods.SubstancesRecords);

        var (satiety, experience) = (game.Properties.PropertiesSet.Get(PropertyType.Satiety)!, game.Experience.CurrentXP);
        game.Host.Do(() =>
        {
            satiety.UpdateLevelValue(-1);
            _ = game.Feed(FoodType.Cake);
        });
        game.Host.Run(5);
        Assert.Equal(0.25f, satiety.Level.Value, 0.01f);
        Assert.Equal(experience, game.Experience.CurrentXP);

        game.Host.Do(() =>
        {
            satiety.UpdateLevelValue(-1);
            _ = Command.Create<FallAsleep>(game.Home.Container).Execute();
        });
        Assert.IsType<SleepState>(game.Machine.CurrentState);
    }
}
