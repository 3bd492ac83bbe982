using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Washing;

namespace Nubbix.Services.Offers;

/// <summary>A grant of random foods: Count is how many, and each is picked from FoodTypes.</summary>
public sealed record RandomFood(List<FoodType> FoodTypes, int Count);

public sealed record RandomSoap(List<SoapType> SoapTypes, int Count);

public sealed record RandomLootBox(List<LootBoxType> LootBoxTypes, int Count);

/// <summary>A grant that recurs every DaysInterval days, Repeats times (negative: forever). It is tracked by Id, which several offers may share.</summary>
public sealed record ByDaysApplierData(string Id, int DaysInterval, int Repeats, bool ApplyOnIntervalStart = false);
