using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Rewards;

/// <summary>Reward card for a garment that the player keeps by watching a video. Cancelling the video takes the garment back, unless it was owned before.</summary>
public sealed class PremiumCustomizationCollectable(Gift gift, BaseCustomizationItemConfig item) : CustomizationCollectable(gift, item), ICanChangeBackground
{
    private readonly RectNode _watchAd = TextButton.Template("Watch", "reward/watch", Look.Mood);
    private readonly InvokableEvent<string?> _onBackgroundUpdate = new();
    private bool _wasOwned;

    [Inject] private readonly ICustomizationService _customizationService = null!;
    [Inject] private readonly ITutorialService _tutorialService = null!;

    public string BackgroundOverride => "pictures/gifts/premium-ground";
    public Event<string?> OnBackgroundUpdate => _onBackgroundUpdate;

    protected override string PresenterType => "premium_custom";

    public override RectNode Template()
    {
        var card = base.Template();
        _watchAd.IsActive = false;
        _watchAd.Add(VideoMark.Template());
        Buttons.Add(_watchAd);
        return card;
    }

    protected override void OnWake()
    {
        base.OnWake();
        // check ownership now, as the reward screen grants the garment right after it shows this card
        _wasOwned = _customizationService.IsItemOwned(Item);
        _watchAd.Get<Button>()!.Clicked += () => Waits.Forget(HandleWatchButton);
    }

    protected override void Offer()
    {
        ShowActions(collect: !HasBox, tryOn: false);
        _watchAd.IsActive = true;
    }

    private async Task HandleWatchButton()
    {
        if (!await _customizationService.ForceUnlockWithAd(Item))
        {
            if (!_wasOwned)
                _customizationService.TakeBack(Item);
            MarkAsPresented(false);
            return;
        }
        var knowsWardrobe = _tutorialService.IsStepCompleted(TutorialStep.CustomizationScreen);
        ShowActions(collect: !HasBox || !knowsWardrobe, tryOn: knowsWardrobe);
        _watchAd.IsActive = false;
        _ = AnimateAppear();
        _onBackgroundUpdate.Invoke(null);
    }
}
