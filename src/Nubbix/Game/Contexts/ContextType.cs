namespace Nubbix.Game.Contexts;

/// The need that the player looks after.
public enum ContextType { None, Mood, Hygiene, Cleaning, Washing, Satiety, Energy }
