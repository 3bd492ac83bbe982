using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Washing;

namespace Nubbix.Services.Offers;

/// <summary>The value of an offer feature that grants random foods: their number, and the food types to pick from.</summary>
public sealed record RandomFood(List<FoodType> FoodTypes, int Count);

public sealed record RandomSoap(List<SoapType> SoapTypes, int Count);

public sealed record RandomLootBox(List<LootBoxType> LootBoxTypes, int Count);

/// <summary>
/// The value of an offer feature that grants goods every DaysInterval days, Repeats times (negative: forever). The first goods come after one
/// interval, or at once with ApplyOnIntervalStart. The progress is saved under Id, which several offers may share.
/// </summary>
public sealed record ByDaysApplierData(string Id, int DaysInterval, int Repeats, bool ApplyOnIntervalStart = false);
