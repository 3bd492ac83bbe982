namespace Nubbix.Services.Notifications;

public interface INotificationService
{
    void Bootstrap();
}

/// <summary>Nothing calls the player back yet.</summary>
public sealed class NotificationService : INotificationService
{
    public void Bootstrap() { }
}

public static class NotificationServiceInstaller
{
    public static void Install(Container container) => container.Single<NotificationService>();
}
