namespace Nubbix.Game.Activities;

/// <summary>What the player can be pointed at.</summary>
public enum GameActivityType { None, Mood, Satiety, Hygiene, Energy, MiniGame, Customization, LootBox, Garden, Camera }
