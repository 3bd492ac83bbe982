namespace Nubbix.Game.Services.LootBoxes;

public enum LootBoxType { AllReward, HatAndBrows, ChinAndTeeth, Color, NoseAndEye, TutorialEgg }

/// <summary>How many loot boxes of a kind the player owns.</summary>
[Saved("LootBoxRecord")]
public sealed class LootBoxRecord(LootBoxType type, int count)
{
    public LootBoxType Type { get; } = type;
    public int Count { get; set; } = count;
}
