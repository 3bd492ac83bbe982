using Nubbix.Game.MiniGames.EggsRoom.Taking;
using Nubbix.Game.Services.LootBoxes;

namespace Nubbix.Game.MiniGames.EggsRoom.States;

/// <summary>Spawns all of the player's eggs, taking one of each type in turn, so that the first few eggs include every type.</summary>
public sealed class SpawnEggsState(LootBoxSpawner lootBoxSpawner, ILootBoxService lootBoxService, EggsRoomStateMachine eggsRoomStateMachine, Waits scene) : EggsRoomState(scene)
{
    public override void Enter()
    {
        foreach (var (type, _) in lootBoxService.LootBoxRecords.SelectMany(record => Enumerable.Range(0, record.Count).Select(number => (record.Type, number))).OrderBy(egg => egg.number))
            lootBoxSpawner.Spawn(type);
        eggsRoomStateMachine.SetState(TakeEggState.GetStateCreator(isTutorial: false));
    }
}

/// <summary>Spawns only the free tutorial egg on the first visit, even if the player has other eggs.</summary>
public sealed class SpawnTutorialEggState(LootBoxSpawner lootBoxSpawner, ILootBoxService lootBoxService, EggsRoomStateMachine eggsRoomStateMachine, Waits scene) : EggsRoomState(scene)
{
    public override void Enter()
    {
        // reuse the tutorial egg if the player left the room last time without opening it
        if (lootBoxService.LootBoxRecords.Any(record => record.Type == LootBoxType.TutorialEgg))
            lootBoxSpawner.Spawn(LootBoxType.TutorialEgg);
        else
            lootBoxService.AddLootBox(LootBoxType.TutorialEgg, 1);
        eggsRoomStateMachine.SetState(TakeEggState.GetStateCreator(isTutorial: true));
    }
}
