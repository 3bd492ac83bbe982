namespace Nubbix.Game.Services.Washing;

public enum SoapType { Blue, Cyan, Orange, Yellow, Premium, Cosmos, Rainbow, Snowflake, Turtle, Potion }
