using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;
using Nubbix.UI.OfflineExperience;

namespace Nubbix.Game.Services.Experience;

public interface IOfflineExperienceService
{
    /// <summary>XP earned while away. This service doesn't grant it; the screen that offers it does.</summary>
    float OfflineXP { get; }

    void Bootstrap();
}

/// <summary>The XP per full hour of absence and the most XP for one absence. The last entry whose LevelRequirement the player has reached applies.</summary>
public readonly record struct OfflineExperience(int LevelRequirement, int ExperiencePerHour, int ExperienceCap);

public sealed class OfflineExperienceService(
    IRemoteConfigService remoteConfig, IExperienceService experience, ISavingService saving, SignalBus signals, Clock clock)
    : IOfflineExperienceService, IInitializable
{
    private const string LastApplicationQuit = "LAST_APPLICATION_QUIT";

    private bool _isSettled;

    public float OfflineXP { get; private set; }

    /// <summary>The current time as it is saved: with the offset of the player's time zone.</summary>
    private DateTimeOffset Now => clock.UtcNow.ToLocalTime();

    public void Initialize()
    {
        signals.Subscribe<OfflineXPClosedSignal>(() => _isSettled = true);
        saving.OnBeforeSave.AddListener(RememberTime);
    }

    public void Bootstrap()
    {
        var away = Now - saving.GetPackage(LastApplicationQuit, Now).Item;
        var hours = Math.Max(0, (long)away.TotalHours);
        var rates = remoteConfig.GetValue("offlineExperiences").ParseList<OfflineExperience>();
        if (rates.FindLast(rate => rate.LevelRequirement <= experience.Level) is { ExperienceCap: > 0 } rate)
            OfflineXP = Math.Clamp(hours * rate.ExperiencePerHour, 0, rate.ExperienceCap);
    }

    /// <summary>Saves the quit time only after the offline XP offer was closed or skipped, so that unclaimed XP carries over to the next session.</summary>
    private void RememberTime()
    {
        if (_isSettled)
            saving.GetPackage(LastApplicationQuit, Now).Item = Now;
    }
}
