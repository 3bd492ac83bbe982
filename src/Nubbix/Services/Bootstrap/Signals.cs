namespace Nubbix.Services.Bootstrap;

/// How much of the start is done, from 0 to 1.
public readonly record struct AppLoadingProgressSignal(float Progress);

/// The program's own services are ready; the game's are next.
public readonly record struct AppBootstrappedSignal;

/// The start can't go on. Somebody has to ask the player, and may try again.
public readonly record struct StartupFailedSignal(Action Retry);
