/*
 * Registers the food catalogue, FoodService, which takes that catalogue in its constructor, and
 * the food sounds and English names.
 */
using Nubbix.Services.Audio;

namespace Nubbix.Game.Services.Foods;

public static class FoodServiceInstaller
{
    public static void Install(Container container)
    {
        container.Value(FoodConfigSet.All);
        container.Single<FoodService>();
        container.AddSound("foodPick", "sounds/food/pick");
        container.AddSound("gulp", "sounds/food/gulp");
        for (var bite = 1; bite <= 3; bite++)
            container.AddSound($"bite-{bite}", $"sounds/food/bite-{bite}");
        container.AddSound("foodDrop", "sounds/food/drop");
        // Keys must equal FoodConfig.FoodNameLocalizationKey, which lower-cases the enum name:
        // FoodType.Hotdog is looked up as "food/hotdog". A new FoodType needs an entry here.
        container.AddTexts(
            ("food/apple", "Apple"), ("food/burger", "Burger"), ("food/cake", "Cake"), ("food/pepper", "Pepper"), ("food/tomato", "Tomato"),
            ("food/worm", "Worm"), ("food/bacon", "Bacon"), ("food/banana", "Banana"), ("food/carrot", "Carrot"), ("food/chicken", "Chicken"),
            ("food/hotdog", "Hot dog"), ("food/pancake", "Pancakes"));
    }
}
