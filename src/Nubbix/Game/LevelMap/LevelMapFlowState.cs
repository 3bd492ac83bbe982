using Nubbix.Game.Services.Experience;
using Nubbix.Services.Saving;

namespace Nubbix.Game.LevelMap;

/// <summary>How the player's level has changed since the map was last shown.</summary>
public enum LevelMapState
{
    /// <summary>The first visit, or the level is lower than at the last visit.</summary>
    FirstEntry,

    /// <summary>One level higher.</summary>
    LevelUp,

    /// <summary>Two or more levels higher.</summary>
    MaxLevelUp,

    /// <summary>The same level.</summary>
    Default,
}

public interface IMapState
{
    LevelMapState MapState { get; }

    /// <summary>The level that the map showed last; -1 before the first visit.</summary>
    int CurrentSavedLevel { get; }
}

/// <summary>Compares the player's level with the level that the map showed last. It does so once, when the map opens.</summary>
public sealed class LevelMapFlowState(ISavingService saving, IExperienceService experience) : IMapState, IInitializable
{
    public const string Package = "levelMapSavedLevel";

    public LevelMapState MapState { get; private set; }
    public int CurrentSavedLevel { get; private set; }

    public void Initialize()
    {
        CurrentSavedLevel = saving.GetPackage(Package, -1).Item;
        MapState = Choose(CurrentSavedLevel, experience.Level);
    }

    private static LevelMapState Choose(int saved, int level) => (level - saved) switch
    {
        _ when saved < 0 => LevelMapState.FirstEntry,
        < 0 => LevelMapState.FirstEntry,
        0 => LevelMapState.Default,
        1 => LevelMapState.LevelUp,
        _ => LevelMapState.MaxLevelUp,
    };
}
