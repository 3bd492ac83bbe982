namespace Nubbix.Game.Contexts;

/// <summary>The need that the player looks after.</summary>
public enum ContextType { None, Mood, Hygiene, Cleaning, Washing, Satiety, Energy }
