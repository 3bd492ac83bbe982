using Nubbix.Configs.RemoteConfig;
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Services.RemoteConfig;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;

namespace Nubbix.Tests.Game;

/// <summary>What the numbers promise a new player.</summary>
public class TuningTests
{
    [Fact]
    public void The_first_level_is_done_within_five_minutes_and_the_pet_needs_no_bath_yet()
    {
        using var game = new PetGame(hasLevels: true);
        Assert.All(Enum.GetValues<FoodType>(), food => Assert.Equal(50, game.Foods.GetFoodRecordByType(food).Count));

        var meal = Task.CompletedTask;
        Assert.True(game.Host.RunUntil(() =>
        {
            if (meal.IsCompleted)
                game.Host.Do(() => meal = game.Feed(FoodType.Banana));
            return game.Experience.Level > 1;
        }, mostSeconds: 300, frame: 1 / 30f), $"only {game.Experience.CurrentXP} of {game.Experience.TargetXP}");

        Assert.InRange(game.Level(PropertyType.Hygiene), 0.5f, 0.99f);
    }

    /// <summary>Every key at once has the same wrong text, and the pet is fed, squished, put to bed and skipped through the night.</summary>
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
    public void No_value_however_wrong_stops_the_game(string text)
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
        // what can't be read is named, and nothing else goes wrong
        Assert.All(game.Host.Log.Where(entry => entry.Level == LogLevel.Error), entry => Assert.Contains(keys, entry.Text.Contains));
    }
}
