using System.Numerics;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Spawns towers ahead of Peppy and destroys those far behind, except the one that the round started on.</summary>
public sealed class BuildingsSpawner
{
    private const int MaxBuildings = 10;

    private readonly Queue<Building> _spawnedBuildings = [];
    private readonly Scene _scene;
    private readonly Content _content;
    private readonly Random _random;

    public BuildingsSpawner(Scene scene, Content content, Random random)
    {
        (_scene, _content, _random) = (scene, content, random);
        BuildingFirst = BuildingSecond = Build(Vector3.Zero, isBoxBuilding: false);
    }

    /// <summary>The tower that Peppy stands on.</summary>
    public Building BuildingFirst { get; private set; }

    /// <summary>The tower that Peppy has to reach next.</summary>
    public Building BuildingSecond { get; private set; }

    public void SpawnBuilding(float distance, Vector3 direction, bool isBoxBuilding)
    {
        BuildingFirst = BuildingSecond;
        BuildingSecond = Build(BuildingFirst.Place + distance * direction, isBoxBuilding);
        BuildingSecond.Rise();
        _spawnedBuildings.Enqueue(BuildingSecond);
        if (_spawnedBuildings.Count > MaxBuildings)
            _spawnedBuildings.Dequeue().Node.Destroy();
    }

    private Building Build(Vector3 place, bool isBoxBuilding)
    {
        var building = new Building { Place = place, BoxSetUp = isBoxBuilding ? new BoxSetUp() : null };
        var node = _scene.Root.Add(new Node("Building", building, Building.Tower(_content, _random, isGoal: true)) { Position = place });
        if (building.BoxSetUp is not null)
            node.Add(new Node("Find", building.BoxSetUp));
        return building;
    }
}
