namespace Nubbix.Services.Analytics;

/// <summary>The house's own measurements. They have nobody to report to from this machine.</summary>
public sealed class Tessaro
{
    public Task Initialize() => Task.CompletedTask;
}
