using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>The system clocks. On Linux and macOS, Stopwatch stops while the computer sleeps, so a native clock that keeps counting is used there.</summary>
internal sealed partial class SystemTime : ITimeSource
{
    private const int LinuxBootTime = 7;
    private const int MacMonotonicRaw = 4;

    private readonly TimeSpan _start = Now();

    public TimeSpan SinceStart => Now() - _start;
    public DateTimeOffset UtcNow => DateTimeOffset.UtcNow;

    private static TimeSpan Now()
    {
        if (OperatingSystem.IsLinux() && ClockGetTime(LinuxBootTime, out var time) == 0)
            return TimeSpan.FromSeconds(time.Seconds) + TimeSpan.FromTicks(time.Nanoseconds / 100);
        if (OperatingSystem.IsMacOS())
            return TimeSpan.FromTicks((long)(ClockGetNanoseconds(MacMonotonicRaw) / 100));
        return Stopwatch.GetElapsedTime(0);
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct SystemSpan
    {
        public nint Seconds;
        public nint Nanoseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ClockGetTime(int clock, out SystemSpan time);

    [LibraryImport("libc", EntryPoint = "clock_gettime_nsec_np")]
    private static partial ulong ClockGetNanoseconds(int clock);
}
