namespace Nubbix.Game.Services.Foods;

/// <summary>The rules that both stocks share, on the list that the profile stores. Foods stay in the order in which they came.</summary>
public readonly struct FoodStock(List<FoodRecord> records)
{
    public IReadOnlyList<FoodRecord> Records => records;

    /// <summary>What isn't there is answered with a count of 0, without being put in stock.</summary>
    public FoodRecord Get(FoodType type) => Find(type) ?? new FoodRecord(type, 0);

    public void Add(FoodType type, int count)
    {
        if (count < 1)
            return;
        if (Find(type) is { } record)
            record.Count = (int)Math.Min((long)record.Count + count, int.MaxValue);
        else
            records.Add(new FoodRecord(type, count));
    }

    public void RemoveOne(FoodType type)
    {
        if (Find(type) is { } record && --record.Count < 1)
            records.Remove(record);
    }

    private FoodRecord? Find(FoodType type) => records.Find(record => record.Type == type);
}
