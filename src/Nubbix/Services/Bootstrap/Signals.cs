namespace Nubbix.Services.Bootstrap;

/// How much of the start is done, from 0 to 1.
public readonly record struct AppLoadingProgressSignal(float Progress);

/// The program's own services are ready; the game's are next.
public readonly record struct AppBootstrappedSignal;
