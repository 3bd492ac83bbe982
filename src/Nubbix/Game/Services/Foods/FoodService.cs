using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.Foods;

public sealed class FoodService(FoodConfigSet configs, IRemoteConfigService remoteConfig, ISavingService saving) : IFoodService
{
    private const string FoodRecordsKey = "FOOD_SERVICE/FOOD_RECORDS";
    // the space in the key must stay: existing saves contain it
    private const string SubstanceRecordsKey = "FOOD_SERVICE/ SUBSTANCE_RECORDS";

    private FoodStock _foods = new([]);
    private FoodStock _substances = new([]);

    public IReadOnlyList<FoodRecord> FoodRecords => _foods.Records;
    public IReadOnlyList<FoodRecord> SubstancesRecords => _substances.Records;

    public void Bootstrap()
    {
        _foods = Open(FoodRecordsKey, remoteConfig.GetValue("initialFoods"), least: 1);
        // unlike foods, substances with a count of 0 are kept on loading, and an unreadable list from the server gives none: the first lessons need only food
        _substances = Open(SubstanceRecordsKey, remoteConfig.GetValue("initialSubstances").WithoutDefault, least: 0);
    }

    public void AddFood(FoodType type, int count) => _foods.Add(type, count);
    public void RemoveFood(FoodType type) => _foods.RemoveOne(type);
    public int GetFoodRecordsCount() => FoodRecords.Count;
    public FoodRecord GetFoodRecordByIndex(int index) => FoodRecords[index];
    public FoodRecord GetFoodRecordByType(FoodType type) => _foods.Get(type);

    public void AddSubstance(FoodType type, int count) => _substances.Add(type, count);
    public void RemoveSubstance(FoodType type) => _substances.RemoveOne(type);
    public int GetSubstanceRecordsCount() => SubstancesRecords.Count;
    public FoodRecord GetSubstanceRecordByIndex(int index) => SubstancesRecords[index];
    public FoodRecord GetSubstanceRecordByType(FoodType type) => _substances.Get(type);

    public bool CreateFoodFromSubstance(FoodType type)
    {
        if (_substances.Get(type).Count < 1)
            return false;
        _substances.RemoveOne(type);
        _foods.Add(type, 1);
        return true;
    }

    public FoodConfig? GetFoodConfigByType(FoodType type) => configs.FoodConfigs.FirstOrDefault(config => config.Type == type);

    /// <summary>Loads a stock. The initial items are added only if it was never saved, not when it is empty.</summary>
    private FoodStock Open(string packageKey, ParameterVariant initial, int least)
    {
        var package = saving.GetPackage<List<FoodRecord>?>(packageKey, null);
        package.Item ??= initial.ParseList<FoodRecord>();
        // a save from a newer version may contain unknown foods
        package.Item.RemoveAll(record => record.Count < least || GetFoodConfigByType(record.Type) is null);
        return new FoodStock(package.Item);
    }
}
