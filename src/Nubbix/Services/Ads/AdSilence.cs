namespace Nubbix.Services.Ads;

/// <summary>While an advertisement plays its own sounds, the game makes none.</summary>
public sealed class AdSilence(SignalBus signals, AudioMixer mixer) : IInitializable, IDisposable
{
    public void Initialize()
    {
        signals.Subscribe<InterstitialShowSignal>(() => mixer.IsGameSilent = true);
        signals.Subscribe<RewardedShowSignal>(() => mixer.IsGameSilent = true);
        signals.Subscribe<InterstitialShownSignal>(() => mixer.IsGameSilent = false);
        signals.Subscribe<RewardedShownSignal>(() => mixer.IsGameSilent = false);
    }

    /// <summary>The next game in this window may be heard again.</summary>
    public void Dispose() => mixer.IsGameSilent = false;
}
