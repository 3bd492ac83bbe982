namespace Nubbix.Game.Services.LootBoxes;

/// <summary>How many loot boxes of a kind the player owns.</summary>
[Saved("LootBoxRecord")]
public sealed class LootBoxRecord(LootBoxType type, int count)
{
    public LootBoxType Type { get; } = type;
    public int Count { get; set; } = count;
}
