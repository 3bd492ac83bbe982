/*
 * Bridges choosing an egg and peeling it: after the interstitial and the camera move, the small
 * egg is despawned, the large one is created and raised, and the machine goes on to
 * OpenWrapperState. The steps are awaited one after another in Run, which Enter starts without
 * waiting for it.
 */
using Nubbix.Game.MiniGames.EggsRoom.Opening;
using Nubbix.Game.MiniGames.EggsRoom.Taking;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Monetization;

namespace Nubbix.Game.MiniGames.EggsRoom.States;

/// <summary>Moves the camera in and raises a large version of the chosen egg.</summary>
public sealed class SpawnOpenedEgg(
    LootBoxType lootBoxType, EggsRoomStateMachine eggsRoomStateMachine, EggRoomStage stage, ILootBoxService lootBoxService,
    IAdsMonetizationService adsMonetizationService, LootBoxSpawner lootBoxSpawner, Content content, Scene world, Waits scene) : EggsRoomState(scene)
{
    public static Func<Container, EggsRoomState> GetStateCreator(LootBoxType lootBoxType) => container => container.Create<SpawnOpenedEgg>(lootBoxType);

    public override void Enter() => Waits.Forget(Run);

    private async Task Run()
    {
        await Waits.Await(adsMonetizationService.TryShowInterstitial(InterstitialPlacements.LOOTBOX_OPENING_START));
        await Waits.Await(stage.Camera.SetCameraStage(EggRoomCameraPositionId.OpenEggPosition));
        // the small egg stays on the stand until the large one takes its place
        if (stage.Taker.DroppedEgg is { } chosen)
            lootBoxSpawner.DespawnInstance(chosen);
        // The small egg shrinks for 0.2 s, so the large one appears about halfway through.
        await Waits.Delay(0.1f);
        var egg = world.Root.Add(OpenedEgg.Create(lootBoxService.GetLootBoxConfigByType(lootBoxType)!, content)).Get<OpenedEgg>()!;
        // Must be set before the state change below, because OpenWrapperState copies it when it is
        // created.
        eggsRoomStateMachine.OpenedEgg = egg;
        stage.Pet.Cheer();
        await Waits.Await(egg.StartUpAnimation());
        eggsRoomStateMachine.SetState(BaseState.GetStateCreator<OpenWrapperState>());
    }
}
