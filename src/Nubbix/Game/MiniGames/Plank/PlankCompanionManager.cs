using System.Numerics;
using Nubbix.Game.Friends;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Manages the friends that were found. They follow Peppy's route in single file.</summary>
public sealed class PlankCompanionManager(Scene scene, Random random)
{
    /// <summary>Spacing between friends in world units.</summary>
    private const float Distance = 6;

    /// <summary>All characters except Peppy.</summary>
    private static readonly string[] Names = [.. Characters.All.Select(character => character.Name).Where(name => name != "Peppy")];

    private readonly List<CompanionCharacter> _activeCharacters = [];
    private readonly Route _route = new();

    public static int CompanionCount => Names.Length;
    public int ActiveCompanionsCount => _activeCharacters.Count;

    /// <summary>Adds Peppy's next destination to the route.</summary>
    public void AddNavPoint(Vector3 place) => _route.Add(place);

    /// <summary>Lines up all friends behind a position, with the newest in front.</summary>
    public Task MoveCharacters(Vector3 place)
    {
        var behind = _route.DistanceOf(place);
        var walks = new List<Task>();
        foreach (var character in _activeCharacters.AsEnumerable().Reverse())
        {
            behind = _route.Behind(behind, Distance);
            walks.Add(character.Move(behind));
        }
        return Task.WhenAll(walks);
    }

    public Task Move(CompanionCharacter character, Vector3 place) => character.Move(_route.DistanceOf(place));

    /// <summary>Spawns a random friend that hasn't joined yet.</summary>
    public CompanionCharacter SpawnCompanion(Vector3 place)
    {
        var absent = Names.Except(_activeCharacters.Select(character => character.Name)).ToArray();
        var companion = new CompanionCharacter(absent[random.Next(absent.Length)], _route) { Along = _route.DistanceOf(place) };
        scene.Root.Add(new Node(companion.Name, companion));
        _activeCharacters.Add(companion);
        return companion;
    }
}
