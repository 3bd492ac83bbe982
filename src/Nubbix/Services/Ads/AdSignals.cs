namespace Nubbix.Services.Ads;

// Between each of these pairs the game is silent and hears nobody. The second comes in any case, also if nothing was shown.

public readonly record struct InterstitialShowSignal;
public readonly record struct InterstitialShownSignal;
public readonly record struct RewardedShowSignal;
public readonly record struct RewardedShownSignal;

public readonly record struct BannerShowSignal;
public readonly record struct BannerHideSignal;

/// <summary>The player asked for a video, and there was none to be seen.</summary>
public readonly record struct RewardedMissingSignal;
