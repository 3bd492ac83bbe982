using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The X library ends a program at its first error. A missing graphics driver is one, and the player should read why he can't play.</summary>
internal static unsafe partial class DisplayErrors
{
    public static void Outlive()
    {
        if (SDL_GetCurrentVideoDriver() == "x11")
            SetErrorHandler(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Ignore(nint display, nint error) => 0;

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint SetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);
}
