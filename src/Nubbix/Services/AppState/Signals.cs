namespace Nubbix.Services.AppState;

/// <summary>Fired when the game gains or loses focus.</summary>
public readonly record struct AppStateChangeSignal(bool HasFocus);

/// <summary>Fired when the window is minimised or restored. The game itself goes on.</summary>
public readonly record struct AppPauseSignal(bool PauseStatus);

public readonly record struct AppQuitSignal;

public readonly record struct AppNetworkStatusChangeSignal(bool IsConnected);
