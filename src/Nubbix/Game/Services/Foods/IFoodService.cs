namespace Nubbix.Game.Services.Foods;

/// <summary>Holds two inventories: foods, which the pet can eat, and substances, which are melted into foods.</summary>
public interface IFoodService
{
    void Bootstrap();

    void AddFood(FoodType type, int count);
    void RemoveFood(FoodType type);
    int GetFoodRecordsCount();
    FoodRecord GetFoodRecordByIndex(int index);
    FoodRecord GetFoodRecordByType(FoodType type);

    void AddSubstance(FoodType type, int count);
    void RemoveSubstance(FoodType type);
    int GetSubstanceRecordsCount();
    FoodRecord GetSubstanceRecordByIndex(int index);
    FoodRecord GetSubstanceRecordByType(FoodType type);

    /// <summary>Turns one substance into one piece of its food; false if that substance is out of stock.</summary>
    bool CreateFoodFromSubstance(FoodType type);

    FoodConfig? GetFoodConfigByType(FoodType type);

    IReadOnlyList<FoodRecord> FoodRecords { get; }
    IReadOnlyList<FoodRecord> SubstancesRecords { get; }
}
