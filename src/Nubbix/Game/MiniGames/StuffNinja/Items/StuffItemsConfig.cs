namespace Nubbix.Game.MiniGames.StuffNinja.Items;

/// <summary>Common and special items must be sliced, dangerous ones avoided. A special item starts slow motion, in which every hit scores.</summary>
public enum StuffItemType { Common, Danger, Special }

/// <summary>A throwable item. Its models are "ninja/ID" and "ninja/ID-cut".</summary>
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
