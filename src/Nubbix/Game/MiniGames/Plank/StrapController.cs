using System.Numerics;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Creates and extends the current plank, and destroys all but the last few.</summary>
public sealed class StrapController(Scene scene, Clock clock, TimeScale pace)
{
    /// <summary>Distance from a roof's centre to the base of its plank, in world units.</summary>
    public const float PositionOffset = 1.8f;

    private const int MaxStraps = 10;

    /// <summary>Growth speed in world units per second.</summary>
    private const float SpeedExtrude = 9;

    private readonly List<Strap> _spawnedStraps = [];

    /// <summary>The current plank; null before the first tap.</summary>
    public Strap Instance { get; private set; } = null!;

    public void CreateStrap(Vector3 building, Vector3 direction)
    {
        Instance = new Strap();
        scene.Root.Add(new Node("Plank", Instance)
        {
            Position = building + PositionOffset * direction,
            Angles = new Vector3(0, direction == Vector3.UnitX ? -90 : 0, 0),
        });
        _spawnedStraps.Add(Instance);
        if (_spawnedStraps.Count <= MaxStraps)
            return;
        _spawnedStraps[0].Node.Destroy();
        _spawnedStraps.RemoveAt(0);
    }

    /// <summary>Drops the current plank into the fog. It no longer counts as one of the last few.</summary>
    public void DestroyStrap()
    {
        _spawnedStraps.Remove(Instance);
        Instance.Fall();
    }

    public void ExtrudeStrap(float multiplier) => Instance.ExtrudeStrap(SpeedExtrude * multiplier * clock.Delta * pace.Effective);
}
