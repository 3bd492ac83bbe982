using Nubbix.Game.MiniGames.StuffNinja.Items;

namespace Nubbix.Game.MiniGames.StuffNinja.Slicing;

/// <summary>Signals a sliced item. IsManual is true if the player's swipe sliced it, and false if it burst together with another item.</summary>
public abstract record BaseItemSlicingSignal(StuffItem Item, bool IsManual);

public sealed record CommonItemSlicingSignal(StuffItem Item, bool IsManual) : BaseItemSlicingSignal(Item, IsManual);
public sealed record DangerItemSlicedSignal(StuffItem Item, bool IsManual) : BaseItemSlicingSignal(Item, IsManual);

/// <summary>Signals a sliced special item. HitsCount is the total for the whole round so far.</summary>
public sealed record SpecialItemSlicingSignal(StuffItem Item, bool IsManual, int HitsCount) : BaseItemSlicingSignal(Item, IsManual);

public sealed record SpecialItemHitSignal(StuffItem Item, int HitsCount);

/// <summary>Signals the first hit on a special item (an alarm clock), which starts its ringing and the slow motion.</summary>
public sealed record SpecialItemStartSignal(StuffItem Item);
