namespace Nubbix.Game.Services.Properties;

/// <summary>Saved as numbers: add new values at the end.</summary>
public enum PropertyType { Mood, Satiety, Hygiene, Energy, Cleaning, Washing }
