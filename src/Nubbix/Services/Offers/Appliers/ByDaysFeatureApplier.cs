using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Services.Offers.Appliers;

/// <summary>Grants its goods once every DaysInterval local calendar days, no matter how often it is applied.</summary>
public sealed class ByDaysFeatureApplier(IFeatureApplier goods, ISavingService saving, Calendar calendar, Clock clock) : IFeatureApplier
{
    public const string CountKey = "BY_DAYS_FEATURE_APPLIER/APPLIES_COUNT";
    public const string DatesKey = "BY_DAYS_FEATURE_APPLIER/APPLIES_DATES";

    /// <summary>A stored date more than this many days ahead is treated as a clock error.</summary>
    private const int MostDaysAhead = 30;

    private readonly Dictionary<string, int> _counts = saving.GetPackage<Dictionary<string, int>>(CountKey, []).Item;
    private readonly Dictionary<string, long> _dates = saving.GetPackage<Dictionary<string, long>>(DatesKey, []).Item;
    private ByDaysApplierData _data = null!;

    public void SetValue(string value)
    {
        _data = ParameterVariant.Read<ByDaysApplierData>(value);
        if (_data.Id == "" || _data.DaysInterval < 0)
            throw new InvalidDataException("A recurring grant needs an id and an interval that isn't negative");
        goods.SetValue(value);
    }

    public void Apply()
    {
        var count = _counts.GetValueOrDefault(_data.Id);
        if (_data.Repeats >= 0 && count >= _data.Repeats)
            return;
        if (count == 0 && _data.ApplyOnIntervalStart)
        {
            Give();
            return;
        }
        // the goods first come after an interval, which begins now
        if (count == 0 && !_dates.ContainsKey(_data.Id))
            Remember();

        var last = _dates.GetValueOrDefault(_data.Id);
        // reset the last grant's date only if it is far in the future; otherwise moving the clock back and forth would grant the goods again
        if (last > clock.UtcNow.AddDays(MostDaysAhead).ToUnixTimeMilliseconds())
            Remember();
        else if (calendar.Today().DayNumber - calendar.DayAt(DateTimeOffset.FromUnixTimeMilliseconds(Math.Max(0, last))).DayNumber >= _data.DaysInterval)
            Give();

        void Give()
        {
            goods.Apply();
            _counts[_data.Id] = count + 1;
            Remember();
        }

        void Remember() => _dates[_data.Id] = clock.UtcNow.ToUnixTimeMilliseconds();
    }
}
