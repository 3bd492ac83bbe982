using Nubbix.Game.MiniGames.StuffNinja.Items;

namespace Nubbix.Game.MiniGames.StuffNinja.Slicing;

/// <summary>Manual is what the player's own swipe has cut, and not another thing's burst.</summary>
public abstract record BaseItemSlicingSignal(StuffItem Item, bool IsManual);

public sealed record CommonItemSlicingSignal(StuffItem Item, bool IsManual) : BaseItemSlicingSignal(Item, IsManual);
public sealed record DangerItemSlicedSignal(StuffItem Item, bool IsManual) : BaseItemSlicingSignal(Item, IsManual);

/// <summary>The hits are those of the whole play so far.</summary>
public sealed record SpecialItemSlicingSignal(StuffItem Item, bool IsManual, int HitsCount) : BaseItemSlicingSignal(Item, IsManual);

public sealed record SpecialItemHitSignal(StuffItem Item, int HitsCount);

/// <summary>A special thing has been touched: it begins to ring, and time to crawl.</summary>
public sealed record SpecialItemStartSignal(StuffItem Item);
