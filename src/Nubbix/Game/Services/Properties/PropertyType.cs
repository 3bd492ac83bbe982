namespace Nubbix.Game.Services.Properties;

public enum PropertyType { Mood, Satiety, Hygiene, Energy, Cleaning, Washing }
