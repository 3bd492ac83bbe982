// tests that start the game as a separate process can run in parallel, a few at a time
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.Collections, MaxThreads = 3)]

namespace Nubbix.Play;

/// <summary>Collection name for tests that open a window in this process. They share SDL's event queue, so they can't run in parallel.</summary>
internal static class OneAtATime
{
    public const string Windows = "Windows of this program";
}
