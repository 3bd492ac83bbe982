using Nubbix.Game.MiniGames.EggsRoom.Taking;
using Nubbix.Game.Services.LootBoxes;

namespace Nubbix.Game.MiniGames.EggsRoom.States;

/// <summary>Brings all of the player's eggs, of each kind one in turn: the first to come show everything that he has.</summary>
public sealed class SpawnEggsState(LootBoxSpawner lootBoxSpawner, ILootBoxService lootBoxService, EggsRoomStateMachine eggsRoomStateMachine, Waits scene) : EggsRoomState(scene)
{
    public override void Enter()
    {
        foreach (var (type, _) in lootBoxService.LootBoxRecords.SelectMany(record => Enumerable.Range(0, record.Count).Select(number => (record.Type, number))).OrderBy(egg => egg.number))
            lootBoxSpawner.Spawn(type);
        eggsRoomStateMachine.SetState(TakeEggState.GetStateCreator(isTutorial: false));
    }
}

/// <summary>On the first visit there is one egg only, whatever else the player has. It is a present.</summary>
public sealed class SpawnTutorialEggState(LootBoxSpawner lootBoxSpawner, ILootBoxService lootBoxService, EggsRoomStateMachine eggsRoomStateMachine, Waits scene) : EggsRoomState(scene)
{
    public override void Enter()
    {
        // one that was left unopened is still there
        if (lootBoxService.LootBoxRecords.Any(record => record.Type == LootBoxType.TutorialEgg))
            lootBoxSpawner.Spawn(LootBoxType.TutorialEgg);
        else
            lootBoxService.AddLootBox(LootBoxType.TutorialEgg, 1);
        eggsRoomStateMachine.SetState(TakeEggState.GetStateCreator(isTutorial: true));
    }
}
