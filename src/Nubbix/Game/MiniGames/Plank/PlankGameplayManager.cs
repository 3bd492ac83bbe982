using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Spawns the next roof after each plank, puts a gift box with a friend on some roofs, and ends a stage after a set number of planks.</summary>
public sealed class PlankGameplayManager(
    BuildingsSpawner spawner, StrapController straps, PlankSpawnLevelManager levels, CameraController camera, PlankProgressManager progress,
    IMiniGamesService games, IMiniGameModalProcessor results, MiniGameImpactAccumulator impact, IRemoteConfigService remoteConfig, ITutorialService tutorial,
    Waits waits, TimeScale pace)
{
    private readonly int _spawnBoxRange = (int)remoteConfig.GetValue("frequencyBoxSpawning").LongValue;
    private readonly int _firstBoxSpawn = (int)remoteConfig.GetValue("firstBoxSpawn").LongValue;
    private readonly bool _allowOvershoot = remoteConfig.GetValue("plankAllowOvershoot").BoolValue;
    private readonly int _targetStageIterationCount = (int)remoteConfig.GetValue("plankTargetStageIterationCount").LongValue;
    private readonly InvokableEvent _onPlank = new();
    private int _currentStageIterationCount;

    /// <summary>Raised when the characters have crossed a plank.</summary>
    public Event OnPlank => _onPlank;

    public int DistanceBetweenBuildings { get; private set; }

    /// <summary>
    /// Returns the length at which a growing plank stops and tips over without a tap. That plank is too long for the next roof, unless the player has never scored
    /// or "plankAllowOvershoot" is off.
    /// </summary>
    public float GetMaxDistance()
    {
        var canMiss = _allowOvershoot && games.GetBestScore(MiniGameType.Plank, 0) > 0;
        return DistanceBetweenBuildings + (canMiss ? Building.SizeZ / 2 : 0);
    }

    public void InitStartLevel()
    {
        BuildNext(isBoxBuilding: false);
        // the first plank stops at the perfect length, as an example for beginners
        straps.Instance.MaxSize = DistanceBetweenBuildings - StrapController.PositionOffset;
        waits.Forget(camera.AnimateCamera(spawner.BuildingFirst.Place, spawner.BuildingSecond.Place));
    }

    public async Task InitNextLevel()
    {
        if (tutorial.IsStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening))
            _currentStageIterationCount++;
        impact.TriggerPositiveAction();
        _onPlank.Invoke();
        levels.ChangeRotation();
        BuildNext(IsBoxDue() && !progress.IsMaxMultiplier);
        await camera.AnimateCamera(spawner.BuildingFirst.Place, spawner.BuildingSecond.Place);

        if (_currentStageIterationCount < _targetStageIterationCount)
            return;
        _currentStageIterationCount = 0;
        await waits.Delay(0.5, pace);
        results.TryRaiseRewardScreen(interOnQuit: true, isContinue: true);
    }

    /// <summary>Creates a new plank for the current gap.</summary>
    public void RespawnOnCurrentLvl() => straps.CreateStrap(spawner.BuildingFirst.Place, levels.Direction);

    private void BuildNext(bool isBoxBuilding)
    {
        DistanceBetweenBuildings = levels.GetDistance();
        spawner.SpawnBuilding(DistanceBetweenBuildings, levels.Direction, isBoxBuilding);
        RespawnOnCurrentLvl();
    }

    private bool IsBoxDue()
    {
        var since = progress.BuildingCounter - _firstBoxSpawn;
        return since == 0 || _spawnBoxRange != 0 && since % _spawnBoxRange == 0;
    }
}
