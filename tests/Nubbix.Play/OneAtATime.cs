// games that run as programs of their own leave each other alone, if they aren't too many
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.Collections, MaxThreads = 3)]

namespace Nubbix.Play;

/// <summary>For tests that open a window in this program: they share the system's one queue of events.</summary>
internal static class OneAtATime
{
    public const string Windows = "Windows of this program";
}
