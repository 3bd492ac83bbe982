namespace Nubbix.Game.MiniGames.StuffNinja.Items;

/// <summary>Common things are to be cut, dangerous ones not; a special one slows time down and wants to be hit often.</summary>
public enum StuffItemType { Common, Danger, Special }

/// <summary>Its models are "ninja/ID" and "ninja/ID-cut".</summary>
public sealed record StuffItemConfig(string Id, StuffItemType Type = StuffItemType.Common);

/// <summary>Everything that can be thrown.</summary>
public static class StuffItemsConfig
{
    public static readonly IReadOnlyList<StuffItemConfig> Items =
    [
        .. new[] { "donut", "ball", "sock", "mug", "cushion", "parcel", "mitten", "pencil", "light-bulb", "book", "shoe", "teapot", "die", "spinning-top", "lollipop" }
            .Select(id => new StuffItemConfig(id)),
        new("burr", StuffItemType.Danger),
        new("clock", StuffItemType.Special),
    ];
}
