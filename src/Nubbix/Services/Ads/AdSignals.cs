namespace Nubbix.Services.Ads;

// A "...ShowSignal" is fired before a full-screen ad and its "...ShownSignal" after it, even if nothing was shown. In between, the game is muted and ignores the microphone.

public readonly record struct InterstitialShowSignal;
public readonly record struct InterstitialShownSignal;
public readonly record struct RewardedShowSignal;
public readonly record struct RewardedShownSignal;

public readonly record struct BannerShowSignal;
public readonly record struct BannerHideSignal;

/// <summary>Fired when the player asked for a rewarded video and none could be shown.</summary>
public readonly record struct RewardedMissingSignal;
