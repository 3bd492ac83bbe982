using Nubbix.Services.Analytics;
using Nubbix.Utils.Persistent;

namespace Nubbix.Services.Notifications;

/// <summary>Schedules desktop notifications from the pet. They are only delivered while the game is running.</summary>
public interface INotificationService
{
    /// <summary>The player's switch in the settings.</summary>
    bool IsEnabled { get; set; }

    void Bootstrap();
    void CreateNotification(string title, string body, DateTimeOffset deliveryTime);
    void CancelAllNotifications();
}

public sealed class NotificationService(Notices notices, IAnalyticsService analytics, Preferences preferences) : INotificationService
{
    private const string Messages = "MESSAGES";

    private readonly PersistentBoolDictionary _flags = new(preferences, "SETTINGS/FLAGS");

    public bool IsEnabled { get => _flags.Get(Messages, true); set => _flags.Set(Messages, value); }

    public void Bootstrap()
    {
        CancelAllNotifications();
        notices.Clicked += number => analytics.TrackEvent("notification", "app_open", new() { ["notification_id"] = number, ["is_remote"] = false });
    }

    public void CreateNotification(string title, string body, DateTimeOffset deliveryTime)
    {
        if (IsEnabled)
            notices.Plan(new Notice(title, body, deliveryTime));
    }

    public void CancelAllNotifications() => notices.Clear();
}

public static class NotificationServiceInstaller
{
    public static void Install(Container container)
    {
        container.AddTexts(("settings/messages", "Messages"));
        container.Single<NotificationService>();
        var notifications = () => container.Resolve<INotificationService>();
        container.Value(new SettingsSwitch("Messages", "settings/messages", "bell", Look.Energy, () => notifications().IsEnabled, isOn => notifications().IsEnabled = isOn));
    }
}
