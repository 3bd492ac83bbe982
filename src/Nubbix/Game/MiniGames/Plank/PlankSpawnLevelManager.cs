using System.Numerics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>The range of distances between roofs in world units, from StartPos up to but excluding EndPos. It applies until Peppy has reached LvlStrap roofs.</summary>
public sealed record PlankLevelDistance(int StartPos, int EndPos, int LvlStrap);

/// <summary>Chooses the distance and direction of the next roof.</summary>
public sealed class PlankSpawnLevelManager(PlankProgressManager progress, IRemoteConfigService remoteConfig, Random random, Log log)
{
    private const int UsualDistance = 10;

    private readonly List<PlankLevelDistance> _levelDistance = Read(remoteConfig.GetValue("_plankLevelDistances"), log);

    /// <summary>World direction of the next roof: towards the screen's lower left or lower right.</summary>
    public Vector3 Direction { get; private set; } = -Vector3.UnitZ;

    /// <summary>Switches Direction between lower left and lower right, because the route turns at every roof.</summary>
    public void ChangeRotation() => Direction = OtherThan(Direction);

    public static Vector3 OtherThan(Vector3 direction) => direction == Vector3.UnitX ? -Vector3.UnitZ : Vector3.UnitX;

    public int GetDistance()
    {
        var level = _levelDistance.Find(level => level.LvlStrap > progress.BuildingCounter) ?? _levelDistance.LastOrDefault();
        return level is null ? UsualDistance : random.Next(level.StartPos, Math.Max(level.StartPos + 1, level.EndPos));
    }

    private static List<PlankLevelDistance> Read(ParameterVariant distances, Log log)
    {
        log.Message($"Plank distances: {distances.StringValue}");
        return distances.ParseList<PlankLevelDistance>();
    }
}
