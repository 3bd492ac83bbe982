namespace Nubbix.Services.Ads;

/// <summary>Mutes the game's sounds while a full-screen ad plays.</summary>
public sealed class AdSilence(SignalBus signals, AudioMixer mixer) : IInitializable, IDisposable
{
    public void Initialize()
    {
        signals.Subscribe<InterstitialShowSignal>(() => mixer.IsGameSilent = true);
        signals.Subscribe<RewardedShowSignal>(() => mixer.IsGameSilent = true);
        signals.Subscribe<InterstitialShownSignal>(() => mixer.IsGameSilent = false);
        signals.Subscribe<RewardedShownSignal>(() => mixer.IsGameSilent = false);
    }

    /// <summary>Unmutes the game. The mixer is reused when the game restarts in the same window, and would otherwise stay muted.</summary>
    public void Dispose() => mixer.IsGameSilent = false;
}
