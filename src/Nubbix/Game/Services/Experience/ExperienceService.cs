using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.Experience;

/// The player's level and the way to the next one. Level 0 lasts until the first tutorial is done and gathers nothing.
public sealed class ExperienceService(
    ISavingService saving, IRemoteConfigService remoteConfig, ITutorialService tutorial, SignalBus signals, Log log) : IExperienceService, IDisposable
{
    private const string LevelKey = "EXPERIENCE/LEVEL";
    private const string CurrentXPKey = "EXPERIENCE/XP";
    private const float MaxXPPerLevel = 800;
    private const int LastLevel = 25;

    private static readonly float[] DefaultLevels = [0, 100, 200, 300, 500, 800];

    private ISaveContainer<int> _level = null!;
    private ISaveContainer<float> _currentXP = null!;
    private float[] _levels = DefaultLevels;

    public int Level => _level.Item;
    public float CurrentXP => _currentXP.Item;

    /// What the current level needs to be completed. Later levels need as much as the last one listed.
    public float TargetXP => Math.Min(_levels[Math.Clamp(Level, 0, _levels.Length - 1)], MaxXPPerLevel);

    public void Bootstrap()
    {
        _level = saving.GetPackage(LevelKey, 0);
        _currentXP = saving.GetPackage(CurrentXPKey, 0f);
        _levels = ReadLevels();

        // the tutorial may have ended in an earlier run, or be skipped altogether
        if (Level == 0 && tutorial.IsGameFlowTutorialCompleted())
            _level.Item = 1;
        signals.Subscribe<GameFlowTutorialCompleted>(OnTutorialCompleted);
    }

    public void AddExperience(float xp)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(xp);
        if (Level is 0 or >= LastLevel || float.IsNaN(xp))
            return;

        var hasLevelledUp = false;
        while (TargetXP < xp + CurrentXP)
        {
            var portion = Math.Clamp(xp, 0, Math.Max(0, TargetXP - CurrentXP));
            Gain(portion);
            _currentXP.Item = 0;
            _level.Item++;
            hasLevelledUp = true;
            xp -= portion;
        }
        if (xp > 0)
            Gain(xp);
        if (hasLevelledUp)
            signals.Fire(new LevelUpSignal(Level));
    }

    public void Dispose() => signals.Unsubscribe<GameFlowTutorialCompleted>(OnTutorialCompleted);

    private void Gain(float xp)
    {
        _currentXP.Item += xp;
        signals.Fire(new XPGainedSignal(xp));
    }

    private void OnTutorialCompleted()
    {
        _level.Item++;
        signals.Fire(new LevelUpSignal(Level));
    }

    /// A level that needed nothing would be passed for ever, so only the first may.
    private float[] ReadLevels()
    {
        if (remoteConfig.GetValue("levelsExperience").Parse<float[]>() is { Length: > 1 } levels && levels.Skip(1).All(xp => xp > 0))
            return levels;
        log.Error("The level table can't be used, so the built-in one holds");
        return DefaultLevels;
    }
}
