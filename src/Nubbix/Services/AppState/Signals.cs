namespace Nubbix.Services.AppState;

/// The game gained or lost the player's focus.
public readonly record struct AppStateChangeSignal(bool HasFocus);

/// The computer stopped the game for a while, or let it go on.
public readonly record struct AppPauseSignal(bool PauseStatus);

public readonly record struct AppQuitSignal;

public readonly record struct AppNetworkStatusChangeSignal(bool IsConnected);
