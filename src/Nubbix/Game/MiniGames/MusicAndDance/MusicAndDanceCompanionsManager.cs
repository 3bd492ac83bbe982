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

    public void Initialize() => waits.Forget(Add(Peppy, DanceFloor.Places[DanceFloor.Front]).Begin());

    public void SetNextStage()
    {
        foreach (var companion in _activeCompanions)
            waits.Forget(companion.GoTo(companion.CurrentPosIndex == 0 ? DanceFloor.Front : companion.CurrentPosIndex - 1, WalkTime));
        if (_guests.TryDequeue(out var name))
            waits.Forget(Welcome(name));
    }

    public void TriggerAnimationOnActiveCompanions(DanceTrigger trigger)
    {
        foreach (var companion in _activeCompanions.Where(companion => companion.HasJoined))
            companion.TriggerAnimation(trigger);
    }

    private async Task Welcome(string name)
    {
        var companion = Add(name, DanceFloor.Entrance);
        companion.Node.Angles = new Vector3(0, 180, 0); // already faces the floor when it appears
        _welcome?.Play();
        await companion.GoTo(DanceFloor.Front, EntryTime);
        // SetNextStage may have sent the newcomer on meanwhile; the others then arrive in the same frame, so wait until all dance and can cheer
        await waits.Until(() => !companion.IsWalking);
        await waits.NextFrame();
        TriggerAnimationOnActiveCompanions(DanceTrigger.Happy);
        companion.HasJoined = true;
    }

    private MusicAndDanceCompanionController Add(string name, Vector3 place)
    {
        var companion = new MusicAndDanceCompanionController(name);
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
