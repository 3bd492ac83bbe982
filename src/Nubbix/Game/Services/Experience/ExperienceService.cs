using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.Experience;

/// <summary>Tracks the player's level and XP. Level 0 lasts until the first tutorial is completed and earns no XP.</summary>
public sealed class ExperienceService(
    ISavingService saving, IRemoteConfigService remoteConfig, ITutorialService tutorial, SignalBus signals) : IExperienceService
{
    public const string LevelKey = "EXPERIENCE/LEVEL";
    private const string CurrentXPKey = "EXPERIENCE/XP";
    private const float MaxXPPerLevel = 800;
    private const int LastLevel = 25;

    // a large XP gain that begins below LastLevel can carry the player one level past it
    private const int HighestLevel = LastLevel + 1;

    private static readonly float[] DefaultLevels = [0, 100, 200, 300, 500, 800];

    private ISaveContainer<int> _level = null!;
    private ISaveContainer<float> _currentXP = null!;
    private float[] _levels = DefaultLevels;

    public int Level => _level.Item;
    public float CurrentXP => _currentXP.Item;
    public bool IsGathering => Level is > 0 and < LastLevel;

    /// <summary>XP needed to complete the current level. Levels beyond the "levelsExperience" list use its last entry.</summary>
    public float TargetXP => Math.Clamp(_levels[Math.Clamp(Level, 0, _levels.Length - 1)], 0, MaxXPPerLevel);

    public void Bootstrap()
    {
        _level = saving.GetPackage(LevelKey, 0);
        _currentXP = saving.GetPackage(CurrentXPKey, 0f);
        // only level 0 may require no XP; a later level that required none would be skipped at once
        _levels = remoteConfig.GetValue("levelsExperience").Parse<float[]>(levels => levels is [.., >= 1] && levels.Skip(1).All(xp => xp >= 1)) ?? DefaultLevels;
        _level.Item = Math.Clamp(Level, 0, HighestLevel);
        _currentXP.Item = Math.Clamp(CurrentXP, 0, TargetXP);

        // the tutorial may have ended in an earlier run, or be skipped altogether
        if (Level == 0 && tutorial.IsGameFlowTutorialCompleted())
            _level.Item = 1;
        signals.Subscribe<GameFlowTutorialCompleted>(OnTutorialCompleted);
    }

    public void AddExperience(float xp)
    {
        if (!IsGathering || float.IsNaN(xp))
            return;
        ArgumentOutOfRangeException.ThrowIfNegative(xp);

        var hasLevelledUp = false;
        while (Level < HighestLevel && TargetXP < xp + CurrentXP)
        {
            var portion = Math.Min(xp, TargetXP - CurrentXP);
            Gain(portion);
            _currentXP.Item = 0;
            _level.Item++;
            hasLevelledUp = true;
            xp -= portion;
        }
        if (xp > 0)
            Gain(Math.Min(xp, TargetXP - CurrentXP));
        if (hasLevelledUp)
            signals.Fire(new LevelUpSignal(Level));
    }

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
}
