using System.Globalization;

namespace Nubbix.Services.Analytics;

/// <summary>Tracks the analytics session number and the retention day (calendar days since the first session).</summary>
public sealed class Session(Preferences preferences, Engine.Calendar calendar, AppEvents app)
{
    private const string NumberKey = "@ZQ_ANALYTICS/SESSION_NUMBER";
    private const string CohortKey = "@ZQ_ANALYTICS/COHORT_DATE";
    private const string Format = "yyyy-MM-dd";

    public int Number { get; private set; }
    public int RetentionDay { get; private set; }

    /// <summary>False after a restart in the same window, which continues the session.</summary>
    public bool IsNew { get; private set; }

    /// <summary>Starts the session. In the player's very first session it returns the cohort parameters, which say when they began to play; otherwise null.</summary>
    public IReadOnlyDictionary<string, object>? Initialize()
    {
        var today = calendar.Today();
        IsNew = !app.IsRestart || preferences.GetInt(NumberKey) == 0;
        Number = preferences.GetInt(NumberKey) + (IsNew ? 1 : 0);
        preferences.SetInt(NumberKey, Number);
        var isFirst = IsNew && Number == 1;
        if (!isFirst && DateOnly.TryParseExact(preferences.GetString(CohortKey), Format, out var first))
        {
            RetentionDay = today.DayNumber - first.DayNumber;
            return null;
        }
        var date = today.ToString(Format, CultureInfo.InvariantCulture);
        preferences.SetString(CohortKey, date);
        // flush now, so that a crash doesn't count the player as new twice
        preferences.Flush();
        return !isFirst ? null : new Dictionary<string, object>
        {
            ["cohort_day"] = today.DayOfYear,
            ["cohort_week"] = ISOWeek.GetWeekOfYear(today.ToDateTime(default)),
            ["cohort_month"] = today.Month,
            ["cohort_year"] = today.Year,
            ["cohort_date"] = date,
        };
    }
}
