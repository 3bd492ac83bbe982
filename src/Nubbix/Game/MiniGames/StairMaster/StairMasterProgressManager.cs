using System.Globalization;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>
/// Fired after every stair once the number of stairs climbed has reached the remote config value "stairsHorizontalLimitsIterationsCount". Never fired if that value
/// is -1.
/// </summary>
public readonly record struct UnlockLimitForXAxisMovement;

/// <summary>Tracks a run's score, speed, colour scheme and stage.</summary>
public sealed class StairMasterProgressManager(
    StairsMover mover, StairsEnvironment environment, StairEffectManager effects, IMiniGameProgressManager progress, IRemoteConfigService remoteConfig,
    IAnalyticsService analytics, Random random, SignalBus signals, [Inject(Optional = true)] StairProgressData? earlier = null) : IInitializable
{
    /// <summary>The stair that ends a stage spawns this many stairs before the character reaches it.</summary>
    private const int StageStairOffset = 6;

    private const int LongestStreak = 3;
    private const float ColorTime = 1;

    /// <summary>Lower limit in seconds for the configured "maxLoopSpeed", because a hop can't take no time.</summary>
    private const float ShortestLoop = 0.1f;

    private readonly float _maxLoopSpeed = Math.Max((float)remoteConfig.GetValue("maxLoopSpeed").DoubleValue, ShortestLoop);
    private readonly float _deltaLoopSpeed = (float)remoteConfig.GetValue("deltaLoopSpeed").DoubleValue;
    private readonly int _stageStairsCount = (int)remoteConfig.GetValue("stairMasterStageStairsCount").LongValue;
    private readonly int _stairsHorizontalLimitsIterationsCount = (int)remoteConfig.GetValue("stairsHorizontalLimitsIterationsCount").LongValue;
    private ColorData _colorData;
    private int _starStreak;
    private bool _isCombo;

    /// <summary>The state that the run started with: new, or carried over by a respawn.</summary>
    public StairProgressData Start { get; } = earlier ?? StairProgressData.NewRun;

    /// <summary>Stairs climbed in this run.</summary>
    public int StairCounter { get; private set; }
    public int Stage { get; private set; }

    /// <summary>How many stairs the stair that spawns now is above the stage's last stair: 0 for that last stair itself, negative before it.</summary>
    public int StairsSinceStage => StairCounter + StageStairOffset - _stageStairsCount * Stage;

    public void Initialize()
    {
        progress.SetScore(Start.Score);
        (StairCounter, Stage) = (Start.StairsScore, Start.Stage);
        signals.Fire(new UpdateLoopTimeSignal(Start.CurrentSpeed));
        environment.SetEnvironmentColor(Start.ColorData == default ? ColorData.Palette[0] : Start.ColorData, 0);
        effects.SetCombo(false);
        // the stair that ends this stage had already spawned before the respawn, so continue with the next stage
        if (StairsSinceStage >= 0)
            Stage++;
    }

    public StairProgressData GetProgressData(string companionName) =>
        new(progress.GetScore(), StairCounter, mover.LoopTime, _colorData, Stage, companionName);

    public int CountStair()
    {
        _starStreak = 0;
        SetCombo(false);
        Count(points: 1);
        return 1;
    }

    /// <summary>Scores a star: 1 to 3 points as the streak grows. The fourth and later stars in a row are a combo, which adds a point for each barrier on the stair.</summary>
    public (int Points, bool IsCombo) CountStar(int barriers)
    {
        SetCombo(_starStreak == LongestStreak);
        _starStreak = Math.Min(_starStreak + 1, LongestStreak);
        Count(_starStreak + (_isCombo ? barriers : 0));
        return (_starStreak, _isCombo);
    }

    public void EndStage() => Stage++;

    private void Count(int points)
    {
        progress.AddScore(points);
        StairCounter++;
        if (StairCounter % 5 == 0)
            signals.Fire(new UpdateLoopTimeSignal(Math.Max(mover.LoopTime - _deltaLoopSpeed, _maxLoopSpeed)));
        if (StairCounter % 10 == 0 || StairCounter < 26 && StairCounter % 5 == 0)
            ChangeColors();
        if (_stairsHorizontalLimitsIterationsCount != -1 && StairCounter >= _stairsHorizontalLimitsIterationsCount)
            signals.Fire<UnlockLimitForXAxisMovement>();
    }

    private void ChangeColors()
    {
        analytics.TrackEvent("stair_master", "stairs_completed", new Dictionary<string, object> { ["level"] = StairCounter.ToString(CultureInfo.InvariantCulture) });
        _colorData = ColorData.Palette[random.Next(ColorData.Palette.Count)];
        environment.SetEnvironmentColor(_colorData, ColorTime);
    }

    private void SetCombo(bool isCombo)
    {
        if (_isCombo != isCombo)
            effects.SetCombo(_isCombo = isCombo);
    }
}
