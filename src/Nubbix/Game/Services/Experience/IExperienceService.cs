namespace Nubbix.Game.Services.Experience;

public interface IExperienceService
{
    float CurrentXP { get; }
    float TargetXP { get; }
    int Level { get; }

    /// <summary>Whether XP can be earned: false at level 0 and at the last level.</summary>
    bool IsGathering { get; }

    void Bootstrap();
    void AddExperience(float xp);
}

/// <summary>Fired when XP is added to the current level.</summary>
public readonly record struct XPGainedSignal(float Value);

public readonly record struct LevelUpSignal(int Level);
