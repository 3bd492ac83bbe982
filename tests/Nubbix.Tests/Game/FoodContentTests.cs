using Nubbix.Game.Services.Foods;

namespace Nubbix.Tests.Game;

public sealed class FoodContentTests
{
    [Fact]
    public void Every_food_has_its_model_and_sprites()
    {
        var wanted = FoodConfigSet.All.FoodConfigs.SelectMany(food => new[] { food.FoodPrefab + ".glb", food.FoodSprite + ".png", food.FoodShadowSprite + ".png" });
        Assert.Equal([], wanted.Where(file => !File.Exists(Path.Combine(ContentFolder.Find(), file))));
    }
}
