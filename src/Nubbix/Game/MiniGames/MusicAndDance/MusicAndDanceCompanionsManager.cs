using System.Numerics;
using Nubbix.Game.Friends;
using Nubbix.Services.Audio;

namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>Manages the dancers. Peppy starts alone; on each SetNextStage every dancer moves to the next position, and a friend joins at the front until the floor is full.</summary>
public sealed class MusicAndDanceCompanionsManager(Scene scene, Random random, IAudioService audio, Waits waits) : IInitializable
{
    private const string Peppy = "Peppy";
    private const float WalkTime = 1, EntryTime = 2;

    private readonly List<MusicAndDanceCompanionController> _activeCompanions = [];

    // the friends that will join in this round: picked at random, one for each free position
    private readonly Queue<string> _guests = new(Shuffled(random).Take(DanceFloor.Places.Count - 1));
    private readonly AudioSource? _welcome = audio.GetSource("newDancer", waits.Owner);

    public IReadOnlyList<MusicAndDanceCompanionController> ActiveCompanions => _activeCompanions;

    public void Initialize()
    {
        var front = DanceFloor.Places[DanceFloor.Front];
        waits.Forget(Add(Peppy, front).GoTo(front, isFront: true, seconds: 0));
    }

    public void SetNextStage()
    {
        foreach (var companion in _activeCompanions)
        {
            var next = companion.CurrentPosIndex == 0 ? DanceFloor.Front : companion.CurrentPosIndex - 1;
            companion.CurrentPosIndex = next;
            waits.Forget(companion.GoTo(DanceFloor.Places[next], next == DanceFloor.Front, WalkTime));
        }
        if (_guests.TryDequeue(out var name))
            waits.Forget(Welcome(name));
    }

    public void TriggerAnimationOnActiveCompanions(DanceTrigger trigger)
    {
        foreach (var companion in _activeCompanions)
            companion.TriggerAnimation(trigger);
    }

    private async Task Welcome(string name)
    {
        var others = _activeCompanions.ToArray();
        var companion = Add(name, DanceFloor.SpawnPoints[random.Next(DanceFloor.SpawnPoints.Count)]);
        _welcome?.Play();
        await companion.GoTo(DanceFloor.Places[DanceFloor.Front], isFront: true, EntryTime);
        foreach (var other in others)
            other.TriggerAnimation(DanceTrigger.Happy);
    }

    private MusicAndDanceCompanionController Add(string name, Vector3 place)
    {
        var companion = new MusicAndDanceCompanionController(name) { CurrentPosIndex = DanceFloor.Front };
        scene.Root.Add(new Node(name, companion) { Position = place });
        _activeCompanions.Add(companion);
        return companion;
    }

    private static string[] Shuffled(Random random)
    {
        var names = Characters.All.Select(character => character.Name).Where(name => name != Peppy).ToArray();
        random.Shuffle(names);
        return names;
    }
}
