using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Washing;

namespace Nubbix.Services.Offers;

/// <summary>So many foods, each drawn from these.</summary>
public sealed record RandomFood(List<FoodType> FoodTypes, int Count);

public sealed record RandomSoap(List<SoapType> SoapTypes, int Count);

public sealed record RandomLootBox(List<LootBoxType> LootBoxTypes, int Count);

/// <summary>
/// Something that comes again every few days, as often as it is repeated: below 0 without end. It is counted under its id, which
/// several offers may share.
/// </summary>
public sealed record ByDaysApplierData(string Id, int DaysInterval, int Repeats, bool ApplyOnIntervalStart = false);
