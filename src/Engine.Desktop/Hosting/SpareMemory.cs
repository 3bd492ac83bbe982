using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// What a place leaves behind. .NET and the C library, in which the processor keeps pictures where no graphics card does, would hold on to it
/// for hours on a machine with much memory, and more of it after each way from place to place.
/// </summary>
internal sealed partial class SpareMemory(Renderer renderer)
{
    private const int ArenaMax = -8, MmapThreshold = -3, TrimThreshold = -1, LargePiece = 256 << 10, Reserve = 32 << 20;

    /// <summary>So many bytes of released assets are worth the pause of a collection.</summary>
    private const int WorthAPause = 4 << 20;

    /// <summary>In seconds. Until then the renderer still holds what a closed screen showed.</summary>
    private const double Delay = 1.3;

    private static readonly bool HasGlibc = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, "malloc_trim", out _);

    private long _released;
    private double _due = double.PositiveInfinity;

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

    /// <summary>Once a frame: gives back what closed screens have left, but never during a stroke.</summary>
    public void Watch(Game game)
    {
        var released = game.Container.Resolve<Content>().ReleasedBytes;
        if (released - _released > WorthAPause)
            (_released, _due) = (released, game.Clock.Time + Delay);
        if (game.Clock.Time >= _due && game.Input.Pointers.Count == 0)
            GiveBack(game);
    }

    /// <summary>Takes as long as a few frames.</summary>
    public void GiveBack(Game game)
    {
        (_released, _due) = (game.Container.Resolve<Content>().ReleasedBytes, double.PositiveInfinity);
        renderer.ReleaseCompiler();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (HasGlibc)
            _ = Trim(0);
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetAllocation(int parameter, int value);

    [LibraryImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);
}
