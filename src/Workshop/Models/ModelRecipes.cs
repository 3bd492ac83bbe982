using Workshop.Clay;
using Workshop.Models.Creature;
using Workshop.Models.Foods;
using Workshop.Models.Room;

namespace Workshop.Models;

/// <summary>The stock of models, one line each.</summary>
public static class ModelRecipes
{
    public static IReadOnlyList<ModelRecipe> All { get; } =
    [
        Pet.Recipe,
        Room.Room.Recipe,
        Apple.Recipe,
    ];
}
