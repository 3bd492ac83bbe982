using Workshop.Clay;
using Workshop.Models.Creature;
using Workshop.Models.Foods;
using Workshop.Models.Props;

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

        Effects.Crumb,
        Effects.Heart,
        Effects.Star,
        Effects.Sparkle,
        Effects.SleepLetter,
        Effects.Bubble,
        Effects.Drop,
        Effects.Thought,
        Effects.Cross,
        Effects.Sound,

        .. Dirt.Recipes,
        Fly.Recipe,

        Things.Hand,
        Things.LightSwitch,
        Things.Bowl,
        Things.Nightcap,
    ];
}
