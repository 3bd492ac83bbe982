using System.Numerics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>The gaps until so many roofs have been reached: from a smallest one up to, but not including, a largest one.</summary>
public sealed record PlankLevelDistance(int StartPos, int EndPos, int LvlStrap);

/// <summary>Lays out the way: how far away the next roof is, and in which direction.</summary>
public sealed class PlankSpawnLevelManager(PlankProgressManager progress, IRemoteConfigService remoteConfig, Random random)
{
    private const int UsualDistance = 10;

    private readonly List<PlankLevelDistance> _levelDistance = remoteConfig.GetValue("_plankLevelDistances").ParseList<PlankLevelDistance>();

    /// <summary>To the lower left of the screen, or to the lower right.</summary>
    public Vector3 Direction { get; private set; } = -Vector3.UnitZ;

    /// <summary>The way turns at every roof.</summary>
    public void ChangeRotation() => Direction = OtherThan(Direction);

    public static Vector3 OtherThan(Vector3 direction) => direction == Vector3.UnitX ? -Vector3.UnitZ : Vector3.UnitX;

    public int GetDistance()
    {
        var level = _levelDistance.Find(level => level.LvlStrap > progress.BuildingCounter) ?? _levelDistance.LastOrDefault();
        return level is null ? UsualDistance : random.Next(level.StartPos, Math.Max(level.StartPos + 1, level.EndPos));
    }
}
