namespace Nubbix.Services.Bootstrap;

/// <summary>What a feature does when the game starts, once the services that others build on are ready. The game goes on without one that fails.</summary>
public sealed record FeatureStart(Func<StartupSteps, Task> Run);

public static class FeatureStartExtensions
{
    /// <summary>For the feature's installer: container.AddStart&lt;IGardenToolService>(service => service.Bootstrap()).</summary>
    public static void AddStart<T>(this Container container, Action<T> start) => container.Value(new FeatureStart(steps => steps.Try(start)));

    public static void AddStart<T>(this Container container, Func<T, Task> start) => container.Value(new FeatureStart(steps => steps.Try(start)));
}
