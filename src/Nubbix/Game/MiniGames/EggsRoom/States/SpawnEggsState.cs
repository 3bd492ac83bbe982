using Nubbix.Game.MiniGames.EggsRoom.Taking;
using Nubbix.Game.Services.LootBoxes;

namespace Nubbix.Game.MiniGames.EggsRoom.States;

/// <summary>Spawns all of the player's eggs, type by type. If the room can't hold them all, each roomful includes as many types as possible.</summary>
public sealed class SpawnEggsState(LootBoxSpawner lootBoxSpawner, ILootBoxService lootBoxService, EggsRoomStateMachine eggsRoomStateMachine, Waits scene) : EggsRoomState(scene)
{
    public override void Enter()
    {
        var eggs = lootBoxService.LootBoxRecords.SelectMany((record, place) => Enumerable.Range(0, record.Count).Select(number => (record.Type, place, number)));
        foreach (var egg in eggs.OrderBy(egg => egg.number).Chunk(LootBoxSpawner.MaxEggsInRoom).SelectMany(roomful => roomful.OrderBy(egg => egg.place)))
            lootBoxSpawner.Spawn(egg.Type);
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
