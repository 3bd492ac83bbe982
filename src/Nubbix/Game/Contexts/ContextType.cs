namespace Nubbix.Game.Contexts;

/// <summary>The care contexts of the home: one for each need, with Cleaning and Washing as parts of Hygiene.</summary>
public enum ContextType { None, Mood, Hygiene, Cleaning, Washing, Satiety, Energy }
