using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// What a place leaves behind. .NET and the C library, in which the processor keeps pictures where no graphics card does, would hold on to it
/// for hours on a machine with much memory, and more of it after each way from place to place.
/// </summary>
internal static partial class SpareMemory
{
    private const int ArenaMax = -8, MmapThreshold = -3, TrimThreshold = -1, LargePiece = 256 << 10, Reserve = 32 << 20;

    private static readonly bool HasGlibc = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, "malloc_trim", out _);

    /// <summary>Keeps pictures and meshes apart from small things, which would otherwise hold their places when they have gone.</summary>
    public static void KeepWhole()
    {
        if (!HasGlibc)
            return;
        _ = SetAllocation(MmapThreshold, LargePiece);
        _ = SetAllocation(ArenaMax, 2);
        // what one frame gives back, the next one wants again, and the system takes long to hand it out
        _ = SetAllocation(TrimThreshold, Reserve);
    }

    /// <summary>Takes as long as a few frames.</summary>
    public static void GiveBack()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (HasGlibc)
            _ = Trim(0);
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetAllocation(int parameter, int value);

    [LibraryImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);
}
