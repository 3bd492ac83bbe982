using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Shows desktop notifications with the window's icon. A failure is logged once.</summary>
internal sealed unsafe partial class SystemNotices(Window window, Log log)
{
    private bool _hasFailed;

    /// <summary>Shows a notification. On Linux it uses a background thread, as an unresponsive desktop would block the game for 25 seconds.</summary>
    public void Show(Notice notice)
    {
        // macOS terminates a program that sends notifications from outside an app bundle
        if (OperatingSystem.IsMacOS() && !AppContext.BaseDirectory.Contains(".app/", StringComparison.Ordinal))
            return;
        // a copy, because the window may close while the thread still waits for the desktop
        var icon = SDL_DuplicateSurface(window.Icon);
        if (OperatingSystem.IsLinux())
            Task.Run(() => Show(notice.Title, Escape(notice.Text), icon));
        else
            Show(notice.Title, notice.Text, icon);
    }

    private void Show(string title, string text, SDL_Surface* icon)
    {
        var properties = SDL_CreateProperties();
        SDL_SetStringProperty(properties, "SDL.notification.title", title);
        SDL_SetStringProperty(properties, "SDL.notification.message", text);
        SDL_SetPointerProperty(properties, "SDL.notification.image", (nint)icon);
        if (ShowNotification(properties) == 0 && !_hasFailed)
        {
            _hasFailed = true;
            log.Message($"Can't show a desktop notification ({SDL_GetError()})");
        }
        SDL_DestroyProperties(properties);
        SDL_DestroySurface(icon);
    }

    /// <summary>Escapes a notification's body, which Linux desktops parse as markup. The title needs no escaping.</summary>
    private static string Escape(string text) => text.Replace("&", "&amp;").Replace("<", "&lt;");

    // imported here because SDL's C# binding lacks this function
    [LibraryImport("SDL3", EntryPoint = "SDL_ShowNotificationWithProperties")]
    private static partial uint ShowNotification(SDL_PropertiesID properties);
}
