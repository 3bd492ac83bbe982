namespace Nubbix.Services.AppState;

/// <summary>The game gained or lost the player's focus.</summary>
public readonly record struct AppStateChangeSignal(bool HasFocus);

/// <summary>The computer stopped the game for a while, or let it go on.</summary>
public readonly record struct AppPauseSignal(bool PauseStatus);

public readonly record struct AppQuitSignal;

public readonly record struct AppNetworkStatusChangeSignal(bool IsConnected);
