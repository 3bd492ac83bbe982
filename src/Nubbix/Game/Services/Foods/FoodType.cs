namespace Nubbix.Game.Services.Foods;

/// <summary>Saved as numbers: add new values at the end.</summary>
public enum FoodType { Apple, Burger, Cake, Pepper, Tomato, Worm, Bacon, Banana, Carrot, Chicken, Hotdog, Pancake }
