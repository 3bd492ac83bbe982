namespace Nubbix.UI;

public static class TimerDisplayerFormat
{
    public const string Default = "{0:0}:{1:00}";
    public const string AdditionalZeroForMinutes = "{0:00}:{1:00}";
    public const string WithHours = "{0:00}:{1:00}:{2:00}";

    /// <summary>Shows hours and minutes, or minutes and seconds when less than an hour is left.</summary>
    public const string MinutesAfterHours = "MinutesAfterHours";
}
