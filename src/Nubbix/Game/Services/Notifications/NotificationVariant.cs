namespace Nubbix.Game.Services.Notifications;

/// <summary>What one kind of message says, and at which hours of the player's day it may come.</summary>
public sealed record NotificationVariant(ActivePeriod[] ActivePeriods, NotificationText[] NotificationTexts)
{
    public bool IsUsable => ActivePeriods.Length > 0 && NotificationTexts.Length > 0 && ActivePeriods.All(period => period is { StartTime: >= 0 and < 24, EndTime: >= 0 and < 24 });
}

/// <summary>Hours, both included. One that ends before it starts lasts over midnight.</summary>
public sealed record ActivePeriod(int StartTime, int EndTime)
{
    public bool Contains(int hour) => StartTime <= EndTime ? hour >= StartTime && hour <= EndTime : hour >= StartTime || hour <= EndTime;
}

/// <summary>The keys name texts of the game, which go before these.</summary>
public sealed record NotificationText(string Title, string Body, string TitleLocalizationKey = "", string BodyLocalizationKey = "");

public sealed record NotificationData(string Title, string Body, DateTimeOffset Date, ActivePeriod[] ActivePeriods);
