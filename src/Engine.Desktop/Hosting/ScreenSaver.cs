using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Engine.Desktop;

internal static partial class ScreenSaver
{
    private const string X11Extension = "libXss.so.1";

    public static void Suspend(bool isSuspended, Window window)
    {
        if (isSuspended != SDL_ScreenSaverEnabled())
            return;
        if (isSuspended)
        {
            SDL_DisableScreenSaver();
            return;
        }
        SDL_EnableScreenSaver();
        // resume the X server's screen saver directly: on a desktop without a screen saver service, SDL suspends it and never resumes it
        if (window.X11Display != 0 && NativeLibrary.TryLoad(X11Extension, out _))
            SuspendOnX11(window.X11Display, 0);
    }

    [LibraryImport(X11Extension, EntryPoint = "XScreenSaverSuspend")]
    private static partial void SuspendOnX11(nint display, int isSuspended);
}
