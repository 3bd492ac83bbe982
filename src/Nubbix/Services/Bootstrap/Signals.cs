namespace Nubbix.Services.Bootstrap;

/// <summary>How much of the start is done, from 0 to 1.</summary>
public readonly record struct AppLoadingProgressSignal(float Progress);

/// <summary>The program's own services are ready; the game's are next.</summary>
public readonly record struct AppBootstrappedSignal;
