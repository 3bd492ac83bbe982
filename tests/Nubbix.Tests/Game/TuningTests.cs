using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.Game;

/// What the numbers promise a new player.
public class TuningTests
{
    [Fact]
    public void The_first_level_is_done_within_five_minutes_and_the_pet_stays_clean()
    {
        using var game = new PetGame();
        Assert.All(Enum.GetValues<FoodType>(), food => Assert.Equal(50, game.Foods.GetFoodRecordByType(food).Count));

        var meal = Task.CompletedTask;
        Assert.True(game.Host.RunUntil(() =>
        {
            if (meal.IsCompleted)
                game.Host.Do(() => meal = game.Feed(FoodType.Banana));
            return game.Experience.Level > 1;
        }, mostSeconds: 300, frame: 1 / 30f), $"only {game.Experience.CurrentXP} of {game.Experience.TargetXP}");

        Assert.Equal(1, game.Level(PropertyType.Hygiene));
    }
}
