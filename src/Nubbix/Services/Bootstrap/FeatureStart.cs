namespace Nubbix.Services.Bootstrap;

/// <summary>A feature's startup step, run once the core services are ready. If it fails, the game starts without the feature.</summary>
public sealed record FeatureStart(Func<StartupSteps, Task> Run);

public static class FeatureStartExtensions
{
    /// <summary>Registers a startup step from an installer: container.AddStart&lt;IGardenToolService>(service => service.Bootstrap()).</summary>
    public static void AddStart<T>(this Container container, Action<T> start) => container.Value(new FeatureStart(steps => steps.Try(start)));

    public static void AddStart<T>(this Container container, Func<T, Task> start) => container.Value(new FeatureStart(steps => steps.Try(start)));
}
