namespace Nubbix.Game.Services.Foods;

/// <summary>How many pieces of one food or substance the player has.</summary>
[Saved("FoodRecord")]
public sealed class FoodRecord(FoodType type = default, int count = 0)
{
    public FoodType Type { get; } = type;
    public int Count { get; set; } = count;
}
