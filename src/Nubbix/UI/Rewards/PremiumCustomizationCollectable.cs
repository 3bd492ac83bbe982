using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Rewards;

/// <summary>Something to wear that the player gets for a video. Who doesn't want to see it goes on without.</summary>
public sealed class PremiumCustomizationCollectable(Gift gift, BaseCustomizationItemConfig item) : CustomizationCollectable(gift, item)
{
    private readonly RectNode _watchAd = TextButton.Template("Watch", "reward/watch", Look.Mood);
    private readonly RectNode _later = TextButton.Template("Later", "reward/later", Look.Level);

    [Inject] private readonly ICustomizationService _customizationService = null!;

    protected override string PresenterType => "premium_custom";

    public override RectNode Template()
    {
        var card = base.Template();
        (_watchAd.AnchoredPosition, _later.AnchoredPosition) = (new Vector2(-132, ButtonHeight), new Vector2(132, ButtonHeight));
        _watchAd.Add(VideoMark.Template());
        card.Add(_watchAd);
        card.Add(_later);
        ShowChoice(false);
        return card;
    }

    protected override void OnWake()
    {
        base.OnWake();
        _watchAd.Get<Button>()!.Clicked += () => Waits.Forget(HandleWatchButton);
        _later.Get<Button>()!.Clicked += () => MarkAsPresented(false);
    }

    protected override void Offer()
    {
        ShowActions(false);
        ShowChoice(true);
    }

    private async Task HandleWatchButton()
    {
        if (!await _customizationService.ForceUnlockWithAd(Item))
        {
            MarkAsPresented(false);
            return;
        }
        ShowChoice(false);
        ShowActions(true);
        _ = AnimateAppear();
    }

    private void ShowChoice(bool isShown) => _watchAd.IsActive = _later.IsActive = isShown;
}
