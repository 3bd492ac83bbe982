namespace Nubbix.Game.Services.Foods;

public enum FoodType { Apple, Burger, Cake, Pepper, Tomato, Worm, Bacon, Banana, Carrot, Chicken, Hotdog, Pancake }
