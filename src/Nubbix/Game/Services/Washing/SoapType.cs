namespace Nubbix.Game.Services.Washing;

/// <summary>Saved as numbers, and in rewards as names: add new values at the end, and rename none.</summary>
public enum SoapType { Blue, Cyan, Orange, Yellow, Premium, Cosmos, Rainbow, Snowflake, Turtle, Potion }
