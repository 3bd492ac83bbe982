using System.Numerics;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Puts a new plank before Peppy each time, and remembers the last few that lie behind him.</summary>
public sealed class StrapController(Scene scene, Clock clock, TimeScale pace)
{
    /// <summary>From the middle of a roof to where its plank stands.</summary>
    public const float PositionOffset = 1.8f;

    private const int MostStraps = 10;

    /// <summary>Units a second.</summary>
    private const float SpeedExtrude = 9;

    private readonly Queue<Strap> _spawnedStraps = [];

    /// <summary>The one that the player lets grow; there is none before the first tap.</summary>
    public Strap Instance { get; private set; } = null!;

    public void CreateStrap(Vector3 building, Vector3 direction)
    {
        Instance = new Strap();
        scene.Root.Add(new Node("Plank", Instance)
        {
            Position = building + PositionOffset * direction,
            Angles = new Vector3(0, direction == Vector3.UnitX ? -90 : 0, 0),
        });
        _spawnedStraps.Enqueue(Instance);
        if (_spawnedStraps.Count > MostStraps)
            _spawnedStraps.Dequeue().Node.Destroy();
    }

    public void ExtrudeStrap(float multiplier) => Instance.ExtrudeStrap(SpeedExtrude * multiplier * clock.Delta * pace.Effective);
}
