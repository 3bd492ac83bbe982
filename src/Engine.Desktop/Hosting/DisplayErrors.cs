using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Stops Xlib from exiting on its first error. A missing graphics driver causes one, and the player should get a message instead.</summary>
internal static unsafe partial class DisplayErrors
{
    public static void Ignore()
    {
        if (SDL_GetCurrentVideoDriver() == "x11")
            SetErrorHandler(&OnError);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnError(nint display, nint error) => 0;

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint SetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);
}
