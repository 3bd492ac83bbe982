using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;
using Nubbix.UI.OfflineExperience;

namespace Nubbix.Game.Services.Experience;

public interface IOfflineExperienceService
{
    /// <summary>What the time away is worth; whoever offers it to the player grants it.</summary>
    float OfflineXP { get; }

    void Bootstrap();
}

/// <summary>What an hour away is worth from a level on, and the most that one absence can give.</summary>
public readonly record struct OfflineExperience(int LevelRequirement, int ExperiencePerHour, int ExperienceCap);

public sealed class OfflineExperienceService(
    IRemoteConfigService remoteConfig, IExperienceService experience, ISavingService saving, SignalBus signals, Clock clock)
    : IOfflineExperienceService, IInitializable
{
    private const string LastApplicationQuit = "LAST_APPLICATION_QUIT";

    private bool _isSettled;

    public float OfflineXP { get; private set; }

    public void Initialize()
    {
        signals.Subscribe<OfflineXPClosedSignal>(() => _isSettled = true);
        saving.OnBeforeSave.AddListener(RememberTime);
    }

    public void Bootstrap()
    {
        var away = clock.UtcNow - saving.GetPackage(LastApplicationQuit, clock.UtcNow).Item;
        var hours = Math.Max(0, (long)away.TotalHours);
        var rates = remoteConfig.GetValue("offlineExperiences").ParseList<OfflineExperience>();
        if (rates.FindLast(rate => rate.LevelRequirement <= experience.Level) is { ExperienceCap: > 0 } rate)
            OfflineXP = Math.Clamp(hours * rate.ExperiencePerHour, 0, rate.ExperienceCap);
    }

    /// <summary>Who leaves before he has answered the offer was away all the time, and finds what that is worth on the next visit.</summary>
    private void RememberTime()
    {
        if (_isSettled)
            saving.GetPackage(LastApplicationQuit, clock.UtcNow).Item = clock.UtcNow;
    }
}
