using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Shows notices as the computer shows everybody's. Where it can't, the log says so once.</summary>
internal sealed partial class SystemNotices(Log log)
{
    private bool _hasFailed;

    /// <summary>On Linux elsewhere: a desktop that hangs would hold the game for 25 seconds.</summary>
    public void Show(Notice notice)
    {
        if (OperatingSystem.IsLinux())
            Task.Run(() => Show(notice.Title, Escape(notice.Text)));
        // macOS ends a program that asks without being an installed one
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
            log.Message($"The player can't be called back ({SDL_GetError()})");
        }
        SDL_DestroyProperties(properties);
    }

    /// <summary>The text is read as markup there, but not the title.</summary>
    private static string Escape(string text) => text.Replace("&", "&amp;").Replace("<", "&lt;");

    // not among the names that the binding knows
    [LibraryImport("SDL3", EntryPoint = "SDL_ShowNotificationWithProperties")]
    private static partial uint ShowNotification(SDL_PropertiesID properties);
}
