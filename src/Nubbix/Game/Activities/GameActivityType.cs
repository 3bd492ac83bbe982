namespace Nubbix.Game.Activities;

/// <summary>The activities that the game can suggest to the player.</summary>
public enum GameActivityType { None, Mood, Satiety, Hygiene, Energy, MiniGame, Customization, LootBox, Garden, Camera }
