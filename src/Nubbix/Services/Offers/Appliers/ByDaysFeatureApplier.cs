using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Services.Offers.Appliers;

/// <summary>Gives the same goods again every few days, by the player's calendar, however often it is asked for.</summary>
public sealed class ByDaysFeatureApplier(IFeatureApplier goods, ISavingService saving, Calendar calendar, Clock clock) : IFeatureApplier
{
    public const string CountKey = "BY_DAYS_FEATURE_APPLIER/APPLIES_COUNT";
    public const string DatesKey = "BY_DAYS_FEATURE_APPLIER/APPLIES_DATES";

    /// <summary>A stored day that lies further ahead comes from a wrong clock.</summary>
    private const int MostDaysAhead = 30;

    private readonly Dictionary<string, int> _counts = saving.GetPackage<Dictionary<string, int>>(CountKey, []).Item;
    private readonly Dictionary<string, long> _dates = saving.GetPackage<Dictionary<string, long>>(DatesKey, []).Item;
    private ByDaysApplierData _data = null!;

    public void SetValue(string value)
    {
        _data = ParameterVariant.Read<ByDaysApplierData>(value);
        if (_data.Id == "" || _data.DaysInterval < 0)
            throw new InvalidDataException("It needs an id, and days between");
        goods.SetValue(value);
    }

    public void Apply()
    {
        var count = _counts.GetValueOrDefault(_data.Id);
        if (_data.Repeats >= 0 && count >= _data.Repeats)
            return;
        if (!_dates.TryGetValue(_data.Id, out var last))
        {
            if (_data.ApplyOnIntervalStart)
                Give();
            else
                Remember();
            return;
        }

        // a day that lies only a little ahead stays: else a clock that goes to and fro would bring the same goods again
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
