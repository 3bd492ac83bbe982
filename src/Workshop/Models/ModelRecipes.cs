using Workshop.Clay;
using Workshop.Models.Creature;
using Workshop.Models.Foods;

namespace Workshop.Models;

/// <summary>The stock of models, one line each.</summary>
public static class ModelRecipes
{
    public static IReadOnlyList<ModelRecipe> All { get; } =
    [
        Pet.Recipe,
        Room.Room.Recipe,

        Apple.Recipe,
        Burger.Recipe,
        Cake.Recipe,
        Pepper.Recipe,
        Tomato.Recipe,
        Worm.Recipe,
        Bacon.Recipe,
        Banana.Recipe,
        Carrot.Recipe,
        Chicken.Recipe,
        Hotdog.Recipe,
        Pancake.Recipe,
    ];
}
