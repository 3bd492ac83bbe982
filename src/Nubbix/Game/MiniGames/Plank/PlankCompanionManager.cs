using System.Numerics;
using Nubbix.Game.Friends;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>The friends that were found. They follow Peppy in a column, over the planks and round the corners of his way.</summary>
public sealed class PlankCompanionManager(Scene scene, Random random)
{
    /// <summary>From one of them to the next.</summary>
    private const float Distance = 6;

    /// <summary>Everybody but Peppy.</summary>
    private static readonly string[] Names = [.. Characters.All.Select(character => character.Name).Where(name => name != "Peppy")];

    private readonly List<CompanionCharacter> _activeCharacters = [];
    private readonly Route _route = new();

    public static int CompanionCount => Names.Length;
    public int ActiveCompanionsCount => _activeCharacters.Count;

    /// <summary>Peppy goes on to here.</summary>
    public void AddNavPoint(Vector3 place) => _route.Add(place);

    /// <summary>Everybody comes up behind this place; who joined last walks in front.</summary>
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

    /// <summary>One that isn't there yet grows out of its box.</summary>
    public CompanionCharacter SpawnCompanion(Vector3 place)
    {
        var absent = Names.Except(_activeCharacters.Select(character => character.Name)).ToArray();
        var companion = new CompanionCharacter(absent[random.Next(absent.Length)], _route) { Along = _route.DistanceOf(place) };
        scene.Root.Add(new Node(companion.Name, companion));
        _activeCharacters.Add(companion);
        return companion;
    }
}
