using System.Numerics;
using Nubbix.Game.Friends;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>
/// Difficulty until LvlStair stairs have been climbed: the number of barriers on a stair, and the intervals in stairs between barriers and between swaying stairs.
/// </summary>
public sealed record StairBarrierCount(int LvlStair, int AmountOfBarrier, int FrequencyStair, int FrequencyDynamicStair);

/// <summary>Spawns the stairs with their stars, barriers and gift boxes.</summary>
public sealed class StairSpawner(
    StairsMover mover, StairMasterProgressManager progress, StairMasterBallControllerProvider balls, StairsEnvironment environment, IMiniGameManager game,
    IRemoteConfigService remoteConfig, Scene scene, Random random, Log log) : IInitializable
{
    /// <summary>The number of stairs before the first barrier, at which the tutorial teaches swiping, and the number of stairs spawned at the start.</summary>
    private const int EmptyStairs = 7, PreInstalledStairs = 9;

    private const int EmptyStairsAfterStage = 2;

    private readonly List<StairBarrierCount> _levels = Read(remoteConfig.GetValue("stairBarrierCount"), log);
    private readonly bool _usePeaks = remoteConfig.GetValue("usePeaks").BoolValue;
    private readonly InvokableEvent _onStairSpawn = new();

    public Event OnStairSpawn => _onStairSpawn;

    public void Initialize()
    {
        for (var number = 0; number < PreInstalledStairs; number++)
        {
            var stair = Add(isDynamic: false);
            if (number == EmptyStairs)
            {
                stair.Put(new Node("Barrier", new Barrier(Barrier.Models(_usePeaks)[0], environment)), lane: 1);
                stair.Put(new Node("Star", new Star()), lane: 2);
            }
            else if (number > EmptyStairs)
            {
                Fill(stair, number, isDynamic: false);
            }
        }
        mover.OnStep.AddListener(SpawnStair);
    }

    private void SpawnStair()
    {
        // a landing that loses the round isn't counted, so the next stair would repeat the previous one
        if (game.IsOver)
            return;
        _onStairSpawn.Invoke();
        // a stage's last stair is counted only after its friend has come out
        var ended = mover.Current.IsStageStair ? 1 : 0;
        var climbed = progress.StairCounter + ended;
        var sinceStage = progress.StairsSinceStage + ended;
        var isDynamic = IsTurnOf(LevelAt(climbed).FrequencyDynamicStair, climbed) && sinceStage != 0;
        var stair = Add(isDynamic);
        if (sinceStage == 0)
            CreateBoxWithCompanion(stair);
        else if (sinceStage is < 0 or > EmptyStairsAfterStage)
            Fill(stair, climbed, isDynamic);
    }

    private Stair Add(bool isDynamic)
    {
        var stair = new Stair(environment.StairMaterial, isDynamic);
        scene.Root.Add(new Node("Stair", stair));
        mover.AddStair(stair);
        return stair;
    }

    /// <summary>Puts a star in a random lane, and barriers in other lanes.</summary>
    private void Fill(Stair stair, int climbed, bool isDynamic)
    {
        var (star, barriers) = DrawLanes(LevelAt(climbed), climbed, isDynamic, random);
        stair.Put(new Node("Star", new Star()), star);
        foreach (var (model, lane) in random.GenerateUniqueInArray(Barrier.Models(_usePeaks), barriers.Count).Zip(barriers))
            stair.Put(new Node("Barrier", new Barrier(model, environment)), lane);
    }

    /// <summary>
    /// Draws different lanes for a stair's star and barriers. A swaying stair carries one barrier at most: at its turning points an outer lane is beside the stair, and
    /// a second barrier could close the other two.
    /// </summary>
    public static (int Star, IReadOnlyList<int> Barriers) DrawLanes(StairBarrierCount level, int climbed, bool isDynamic, Random random)
    {
        var count = IsTurnOf(level.FrequencyStair, climbed) ? Math.Clamp(level.AmountOfBarrier, 0, isDynamic ? 1 : Stair.Lanes.Count - 1) : 0;
        var lanes = random.GenerateUniqueInArray([0, 1, 2], count + 1);
        return (lanes[count], [.. lanes.Take(count)]);
    }

    private void CreateBoxWithCompanion(Stair stair)
    {
        stair.Node.Add(new Node("Box", new GiftBox()) { Position = new Vector3(0, Stair.Top, 0), Angles = new Vector3(0, 205, 0) });
        balls.PrepareNext(stair);
    }

    private StairBarrierCount LevelAt(int climbed) => _levels.Find(level => level.LvlStair > climbed) ?? _levels.LastOrDefault() ?? new(0, 1, 1, 20);

    private static List<StairBarrierCount> Read(ParameterVariant levels, Log log)
    {
        log.Message($"Stair barriers: {levels.StringValue}");
        return levels.WithoutDefault.Parse<List<StairBarrierCount>>() ?? [new(50, 2, 1, 20)];
    }

    private static bool IsTurnOf(int frequency, int climbed) => frequency == 0 ? climbed == 0 : climbed % frequency == 0;
}
