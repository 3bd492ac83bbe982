using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Shows desktop notifications. A failure is logged once.</summary>
internal sealed partial class SystemNotices(Log log)
{
    private bool _hasFailed;

    /// <summary>Shows a notification. On Linux it uses a background thread, as an unresponsive desktop would block the game for 25 seconds.</summary>
    public void Show(Notice notice)
    {
        if (OperatingSystem.IsLinux())
            Task.Run(() => Show(notice.Title, Escape(notice.Text)));
        // macOS terminates a program that sends notifications from outside an app bundle
        else if (!OperatingSystem.IsMacOS() || AppContext.BaseDirectory.Contains(".app/", StringComparison.Ordinal))
            Show(notice.Title, notice.Text);
    }

    private void Show(string title, string text)
    {
        var properties = SDL_CreateProperties();
        SDL_SetStringProperty(properties, "SDL.notification.title", title);
        SDL_SetStringProperty(properties, "SDL.notification.message", text);
        if (ShowNotification(properties) == 0 && !_hasFailed)
        {
            _hasFailed = true;
            log.Message($"Can't show a desktop notification ({SDL_GetError()})");
        }
        SDL_DestroyProperties(properties);
    }

    /// <summary>Escapes a notification's body, which Linux desktops parse as markup. The title needs no escaping.</summary>
    private static string Escape(string text) => text.Replace("&", "&amp;").Replace("<", "&lt;");

    // imported here because SDL's C# binding lacks this function
    [LibraryImport("SDL3", EntryPoint = "SDL_ShowNotificationWithProperties")]
    private static partial uint ShowNotification(SDL_PropertiesID properties);
}
