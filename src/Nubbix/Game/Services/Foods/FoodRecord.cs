namespace Nubbix.Game.Services.Foods;

/// <summary>How many pieces of one food or substance the player has.</summary>
[Saved("FoodRecord")]
public sealed class FoodRecord(FoodType type, int count)
{
    public FoodType Type { get; } = type;
    public int Count { get; set; } = count;
}
