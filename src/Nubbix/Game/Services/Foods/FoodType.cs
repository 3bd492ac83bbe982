namespace Nubbix.Game.Services.Foods;

/// <summary>Saved as numbers, and in rewards as names: add new values at the end, and rename none.</summary>
public enum FoodType { Apple, Burger, Cake, Pepper, Tomato, Worm, Bacon, Banana, Carrot, Chicken, Hotdog, Pancake }
