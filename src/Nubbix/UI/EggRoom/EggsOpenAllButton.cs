using Nubbix.Game.MiniGames.EggsRoom.States;
using Nubbix.Game.MiniGames.EggsRoom.Taking;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Monetization;

namespace Nubbix.UI.EggRoom;

/// <summary>Opens all eggs at once and shows their rewards together. While adverts are enabled, the player must watch a video first.</summary>
public sealed class EggsOpenAllButton : BaseEggsRoomButton
{
    [Inject] private readonly IAdsMonetizationService _adsMonetizationService = null!;
    [Inject] private readonly IInAppMonetizationService _inAppMonetizationService = null!;
    [Inject] private readonly ILootBoxService _lootBoxService = null!;
    [Inject] private readonly LootBoxSpawner _lootBoxSpawner = null!;
    [Inject] private readonly IGifts _gifts = null!;

    private readonly RectNode _adLabel = VideoMark.Template();

    protected override bool IsValidState => base.IsValidState && _lootBoxService.LootBoxRecords.Count > 0;

    protected override void OnStart()
    {
        base.OnStart();
        Face.Add(_adLabel);
        BindData(() => _adsMonetizationService.IsAdsEnabled, isShown => _adLabel.IsActive = isShown);
    }

    protected override void HandlePress() => Waits.Forget(OpenAll);

    private async Task OpenAll()
    {
        if (_adsMonetizationService.IsAdsEnabled && !await _adsMonetizationService.TryShowRewarded(RewardableVideoPlacements.EGG_OPEN_ALL))
            return;
        // the player may have started opening an egg during the video advert
        if (RoomStateMachine.CurrentState is not TakeEggState)
            return;
        // start anew, so that no egg stays in the player's hand and the camera doesn't stay close to the empty stand
        RoomStateMachine.SetState(TakeEggState.GetStateCreator(isTutorial: false));
        try
        {
            while (_lootBoxService.LootBoxRecords.LastOrDefault() is { Type: var type })
            {
                // first remove the egg from the room: one that can't be opened is added again
                _lootBoxSpawner.DespawnByType(type);
                await _lootBoxService.OpenLootBox(type);
            }
        }
        finally
        {
            await _gifts.Show();
        }
        await _inAppMonetizationService.ShowOfferAt(new Placement(OfferPlacement.OpenAllEggs));
    }
}
