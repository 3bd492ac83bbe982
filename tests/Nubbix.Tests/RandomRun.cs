namespace Nubbix.Tests;

/// <summary>Length and seed of the randomised tests: "./test --long" selects the full length, NUBBIX_SEED=7 another seed.</summary>
internal static class RandomRun
{
    public static bool IsLong { get; } = Environment.GetEnvironmentVariable("NUBBIX_LONG") is not null;
    public static int Seed { get; } = Environment.GetEnvironmentVariable("NUBBIX_SEED") is { } text ? int.Parse(text) : 1;
}
