namespace Nubbix.Game.Services.Washing;

/// <summary>Saved as numbers: add new values at the end.</summary>
public enum SoapType { Blue, Cyan, Orange, Yellow, Premium, Cosmos, Rainbow, Snowflake, Turtle, Potion }
