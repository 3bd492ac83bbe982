/*
 * Waits until the chest has turned to angle 0, then lets one tap open it, or goes straight to the
 * rewards when skip is set. Both paths end in HandleOpenLootBox, which destroys the large egg,
 * opens the loot box, shows the gifts and returns the machine to TakeEggState. The machine's
 * OpenedEgg must be set before this state is created, because a field initializer reads it once.
 */
using System.Numerics;
using Nubbix.Game.MiniGames.EggsRoom.Opening;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.EggsRoom.States;

/// <summary>Last step: a tap opens the chest and gives the egg's rewards. With <c>skip</c> they are given at once.</summary>
public sealed class GetChestState(
    bool skip, EggsRoomStateMachine eggsRoomStateMachine, EggRoomStage stage, EggRoomFSMAnalyticsManager analytics, EggRoomAudioConfig sounds,
    ILootBoxService lootBoxService, ILevelsRewardsService levelsRewardsService, IGifts gifts,
    IInAppMonetizationService inAppMonetizationService, IChannelInvitation channel, Log log, Waits scene) : EggsRoomState(scene)
{
    private const float ANIMATION_TIME = 0.8f;

    private readonly OpenedEgg _openedEgg = eggsRoomStateMachine.OpenedEgg;
    /// <summary>
    /// True only from the end of the turn until the first tap, so earlier taps do nothing and a
    /// second one can't open the chest again.
    /// </summary>
    private bool _isReady;

    public override (Vector2 From, Vector2 To)? Hint => _isReady ? (_openedEgg.OnScreen, _openedEgg.OnScreen) : null;

    public static Func<Container, EggsRoomState> GetStateCreator(bool skip) => container => container.Create<GetChestState>(skip);

    public override void Enter() => Waits.Forget(skip ? HandleOpenLootBox() : ShowChest());

    public override void HandlePointerDown(InputPointer pointer)
    {
        if (!_isReady)
            return;
        _isReady = false;
        analytics.TrackEvent("chest_open_start", _openedEgg.LootBoxType);
        Waits.Forget(OpenChest);
    }

    private async Task ShowChest()
    {
        _openedEgg.Chest.Land();
        await Waits.Await(_openedEgg.Face(0, ANIMATION_TIME));
        _isReady = true;
    }

    private async Task OpenChest()
    {
        // Called first but awaited last, so that the cheer and the sound 0.1 s later don't wait
        // for the opening to finish.
        var opening = _openedEgg.Chest.Open();
        stage.Pet.Cheer();
        await Waits.Delay(0.1f);
        sounds.ChestOpen.Play();
        await Waits.Await(opening);
        await HandleOpenLootBox();
    }

    private async Task HandleOpenLootBox()
    {
        var type = _openedEgg.LootBoxType;
        analytics.TrackEvent("chest_open_completed", type, new() { ["is_skipped"] = $"{skip}" });
        _openedEgg.Node.Destroy();
        // A failure is logged and the machine still moves on to TakeEggState, so the player isn't
        // stuck here. If the owner of the waits has ended, the filter lets the exception through
        // and the state change is skipped.
        try
        {
            await Waits.Await(lootBoxService.OpenLootBox(type));
            await Waits.Await(gifts.Show());
            // Not awaited, so the next step begins without waiting for the offer.
            Waits.Forget(Offer);
            if (lootBoxService.GetLootBoxesCount() < 1)
                channel.FollowLastEgg();
        }
        catch (Exception exception) when (!Waits.Owner.IsEnded)
        {
            log.Error($"The egg {type} can't be opened", exception);
        }
        eggsRoomStateMachine.SetState(TakeEggState.GetStateCreator(isTutorial: false));
    }

    /// <summary>Shows the shop offer for the first wardrobe item among the rewards of all levels. If there is no such item and no eggs are left, shows the OpenAllEggs offer.</summary>
    private Task Offer()
    {
        var garment = levelsRewardsService.Rewards.SelectMany(level => level.Rewards).OfType<CustomizationLevelReward>().FirstOrDefault();
        if (garment is not null)
            return inAppMonetizationService.ShowOfferAt(new Placement(OfferPlacement.OpenEgg, garment));
        return lootBoxService.LootBoxRecords.Count == 0 ? inAppMonetizationService.ShowOfferAt(new Placement(OfferPlacement.OpenAllEggs)) : Task.CompletedTask;
    }
}
