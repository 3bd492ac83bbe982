namespace Nubbix.Game.Services.Notifications;

/// <summary>The texts of one kind of notification, and the local hours in which it may be sent.</summary>
public sealed record NotificationVariant(ActivePeriod[] ActivePeriods, NotificationText[] NotificationTexts)
{
    public bool IsUsable => ActivePeriods.Length > 0 && NotificationTexts.Length > 0 && ActivePeriods.All(period => period is { StartTime: >= 0 and < 24, EndTime: >= 0 and < 24 });
}

/// <summary>An inclusive range of hours. If it ends before it starts, it spans midnight.</summary>
public sealed record ActivePeriod(int StartTime, int EndTime)
{
    public bool Contains(int hour) => StartTime <= EndTime ? hour >= StartTime && hour <= EndTime : hour >= StartTime || hour <= EndTime;
}

/// <summary>Title and Body are fallbacks for when the localization keys aren't found.</summary>
public sealed record NotificationText(string Title = "", string Body = "", string TitleLocalizationKey = "", string BodyLocalizationKey = "");

public sealed record NotificationData(string Title, string Body, DateTimeOffset Date, ActivePeriod[] ActivePeriods);
