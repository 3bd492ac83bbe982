namespace Nubbix.Services.Bootstrap;

/// <summary>Startup progress, from 0 to 1.</summary>
public readonly record struct AppLoadingProgressSignal(float Progress);

/// <summary>Fired when the app-level services are ready; the game's services start next.</summary>
public readonly record struct AppBootstrappedSignal;
