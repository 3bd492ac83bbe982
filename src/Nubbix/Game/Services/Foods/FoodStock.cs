namespace Nubbix.Game.Services.Foods;

/// <summary>Inventory operations on a saved list, used for both foods and substances. Records stay in the order in which they were added.</summary>
public readonly struct FoodStock(List<FoodRecord> records)
{
    public IReadOnlyList<FoodRecord> Records => records;

    /// <summary>For a missing food, returns a record with count 0 that is not added to the stock.</summary>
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
