using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// Returns the memory of unloaded scenes to the system. Otherwise .NET and malloc (which holds the textures in software rendering) keep it for hours on a machine
/// with plenty of RAM, and usage grows with every scene change.
/// </summary>
internal sealed partial class SpareMemory(Renderer renderer)
{
    private const int ArenaMax = -8, MmapThreshold = -3, TrimThreshold = -1, LargeBlock = 256 << 10, Reserve = 32 << 20;

    /// <summary>A garbage collection pauses the game, so one is scheduled only after this many bytes of assets have been released.</summary>
    private const int CollectThresholdBytes = 4 << 20;

    /// <summary>Seconds to wait before a garbage collection, so that the renderer's caches have dropped a closed screen's resources by then.</summary>
    private const double Delay = 1.3;

    private static readonly bool HasGlibc = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, "malloc_trim", out _);

    private long _released;
    private double _due = double.PositiveInfinity;

    /// <summary>Makes malloc give each large block (texture, mesh) its own memory mapping, so that a freed block returns to the system even if the heap is fragmented.</summary>
    public static void ConfigureAllocator()
    {
        if (!HasGlibc)
            return;
        _ = SetAllocation(MmapThreshold, LargeBlock);
        _ = SetAllocation(ArenaMax, 2);
        // let malloc keep some freed memory: the next frame needs it again, and getting it from the system is slow
        _ = SetAllocation(TrimThreshold, Reserve);
    }

    /// <summary>Call once per frame. Releases the memory of closed screens, but never while a pointer is down.</summary>
    public void Watch(Game game)
    {
        var released = game.Container.Resolve<Content>().ReleasedBytes;
        if (released - _released > CollectThresholdBytes)
            (_released, _due) = (released, game.Clock.Time + Delay);
        if (game.Clock.Time >= _due && game.Input.Pointers.Count == 0)
            Release(game);
    }

    /// <summary>Runs a full garbage collection and trims the native heap. It takes as long as a few frames.</summary>
    public void Release(Game game)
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
