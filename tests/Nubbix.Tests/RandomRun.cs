namespace Nubbix.Tests;

/// <summary>How long random players play, and how they throw their dice: "./test --long" for full length, NUBBIX_SEED=7 for another run.</summary>
internal static class RandomRun
{
    public static bool IsLong { get; } = Environment.GetEnvironmentVariable("NUBBIX_LONG") is not null;
    public static int Seed { get; } = Environment.GetEnvironmentVariable("NUBBIX_SEED") is { } text ? int.Parse(text) : 1;
}
