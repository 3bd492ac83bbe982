using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>
/// Handles the errors on which Xlib would exit at once. Most are ignored: a missing graphics driver causes one, and the player should get a message instead. If the
/// connection is lost, Xlib still exits, but the game can save first.
/// </summary>
internal static unsafe partial class DisplayErrors
{
    private static Action? _onDisconnect;

    public static void Handle(Action onDisconnect)
    {
        if (SDL_GetCurrentVideoDriver() != "x11")
            return;
        _onDisconnect = onDisconnect;
        SetErrorHandler(&OnError);
        SetDisconnectHandler(&OnDisconnect);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnError(nint display, nint error) => 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnDisconnect(nint display)
    {
        // cleared first, as saving may use the display again
        var onDisconnect = _onDisconnect;
        _onDisconnect = null;
        onDisconnect?.Invoke();
        return 0;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint SetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [LibraryImport("libX11.so.6", EntryPoint = "XSetIOErrorHandler")]
    private static partial nint SetDisconnectHandler(delegate* unmanaged[Cdecl]<nint, int> handler);
}
