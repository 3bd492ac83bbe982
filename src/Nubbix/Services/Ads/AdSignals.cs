namespace Nubbix.Services.Ads;

// Each pair brackets a full-screen ad, during which the game is muted and doesn't listen. The second signal always fires, even if nothing was shown.

public readonly record struct InterstitialShowSignal;
public readonly record struct InterstitialShownSignal;
public readonly record struct RewardedShowSignal;
public readonly record struct RewardedShownSignal;

public readonly record struct BannerShowSignal;
public readonly record struct BannerHideSignal;

/// <summary>Fired when the player asked for a rewarded video and none could be shown.</summary>
public readonly record struct RewardedMissingSignal;
