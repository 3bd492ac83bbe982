namespace Nubbix.Services.Analytics;

/// The house's own measurements. They have nobody to report to from this machine.
public sealed class Tessaro
{
    public Task Initialize() => Task.CompletedTask;
}
