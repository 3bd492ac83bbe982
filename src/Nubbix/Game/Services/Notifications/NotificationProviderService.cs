using System.Text.Json;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.Properties;
using Nubbix.Services.Analytics;
using Nubbix.Services.AppState;
using Nubbix.Services.Bootstrap;
using Nubbix.Services.Notifications;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.Notifications;

/// <summary>Schedules notifications whenever the game loses focus: for the pet's needs, for ripe plants and for a long absence.</summary>
public sealed class NotificationProviderService(
    IPropertiesService properties, INotificationService notifications, IRemoteConfigService remoteConfig, IAnalyticsService analytics, ISavingService saving,
    NotificationHours hours, Calendar calendar, Clock clock, Random random, Localization texts, AppEvents app, SignalBus signals, Log log)
{
    private const double LongestInterval = 7 * 24;

    /// <summary>Minimum delay between scheduling a notification about a need and showing it.</summary>
    private static readonly TimeSpan Soonest = TimeSpan.FromHours(1);

    /// <summary>Days of absence after which a reminder is sent.</summary>
    private static readonly int[] Absence = [2, 4, 6];

    /// <summary>The config keys of all kinds of notification.</summary>
    private static readonly string[] Kinds =
    [
        "energyDrainNotifications", "energyFullNotifications", "moodDrainNotifications", "satietyDrainNotifications", "washingDrainNotifications",
        "cleaningDrainNotifications", "absenceNotifications", "gardenNotifications",
    ];

    private Dictionary<string, NotificationVariant?> _variants = [];

    public void Bootstrap()
    {
        // read all of them now, so that the log names an invalid one at the start
        _variants = Kinds.ToDictionary(kind => kind, Read);
        if (remoteConfig.GetValue("useNGrowUserProperty").BoolValue)
            analytics.SetUserProperty("ngrow_active", UsesExternalService);
        signals.Subscribe<AppStateChangeSignal>(signal =>
        {
            if (!signal.HasFocus)
                Plan();
        });
        // the game may restart while the player is away
        if (!app.HasFocus)
            Plan();
    }

    /// <summary>True if an external service sends the notifications instead of the game.</summary>
    private bool UsesExternalService => remoteConfig.GetValue("isNGrowNotificationsActive").BoolValue;

    /// <summary>Returns null for an invalid config: this kind of notification isn't sent then.</summary>
    private NotificationVariant? Read(string kind) =>
        (remoteConfig.GetValue(kind).WithoutDefault with { Failed = exception => log.Warning($"\"{kind}\" can't be read: {exception}") }).Parse<NotificationVariant>(variant => variant.IsUsable);

    private void Plan()
    {
        notifications.CancelAllNotifications();
        if (UsesExternalService)
            return;
        var interval = Math.Clamp(remoteConfig.GetValue("minPropertiesNotificationsInterval").DoubleValue, 0, LongestInterval);
        var soonest = clock.UtcNow + Soonest;
        // sort first, so that of several needs within the next hour the most urgent keeps its place
        var needs = OfProperties().OrderBy(message => message.Date).Select(message => message.Date < soonest ? message with { Date = soonest } : message);
        var ofProperties = hours.Arrange(needs, TimeSpan.FromHours(interval));
        foreach (var message in ofProperties.Concat(OfAbsence()).Concat(OfGarden()))
            notifications.CreateNotification(message.Title, message.Body, message.Date);
    }

    private IEnumerable<NotificationData> OfProperties() =>
    [
        .. Drained<EnergyProperty>("energyDrainNotifications"), .. Drained<MoodProperty>("moodDrainNotifications"), .. Drained<SatietyProperty>("satietyDrainNotifications"),
        .. Drained<WashingProperty>("washingDrainNotifications"), .. Drained<CleaningProperty>("cleaningDrainNotifications"),
        .. properties.TryGetPropertyFillingTime<EnergyProperty>(out var full) ? Create("energyFullNotifications", full) : [],
    ];

    private IEnumerable<NotificationData> Drained<T>(string kind) where T : AbstractProperty => properties.TryGetPropertyDrainingTime<T>(out var empty) ? Create(kind, empty) : [];

    private IEnumerable<NotificationData> OfAbsence() =>
        from days in Absence
        from period in _variants["absenceNotifications"]?.ActivePeriods ?? []
        from message in Create("absenceNotifications", calendar.StartOf(calendar.Today().AddDays(days), period.StartTime))
        select message;

    private IEnumerable<NotificationData> OfGarden()
    {
        var garden = saving.GetPackage(GardenCareTaker.Package, new Dictionary<string, string>()).Item;
        return TryRead(garden.GetValueOrDefault(GardenCareTaker.HarvestTime)) is { IsWillNotificate: true } harvest && harvest.TargetTime >= clock.UtcNow
            ? Create("gardenNotifications", harvest.TargetTime).Select(hours.FitInsideAvailablePeriods)
            : [];
    }

    private static GardenNotificationData? TryRead(string? text)
    {
        try
        {
            return text is null ? null : JsonSerializer.Deserialize<GardenNotificationData>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Creates one message of this kind with a random text, or none if the kind has no usable config.</summary>
    private IEnumerable<NotificationData> Create(string kind, DateTimeOffset date)
    {
        if (_variants[kind] is not { } variant)
            yield break;
        var text = variant.NotificationTexts[random.Next(variant.NotificationTexts.Length)];
        yield return new NotificationData(
            texts.Find(text.TitleLocalizationKey) ?? text.Title, texts.Find(text.BodyLocalizationKey) ?? text.Body, date, variant.ActivePeriods);
    }
}

public static class NotificationProviderServiceInstaller
{
    public static void Install(Container container)
    {
        container.Lazy<NotificationHours>();
        container.Single<NotificationProviderService>();
        container.AddStart<NotificationProviderService>(service => service.Bootstrap());
    }
}
