using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Rewards;

/// <summary>
/// Reward card for a garment that the player already owns, and the reward given instead. A garment from an outfit comes in a gift box, then turns into that reward.
/// </summary>
public sealed class DuplicateCustomizationCollectable(Gift gift, BaseCustomizationItemConfig item, RewardView substitute, string name) : BoxedCollectable(gift)
{
    private readonly RectNode _garment = GiftPicture.Of(gift.View.Picture).Stretch();
    private readonly RectNode _substitute = GiftPicture.Of(substitute.Picture).Stretch();
    private readonly TaskCompletionSource _isTapped = new();
    private readonly RectNode _title = Title("reward/instead", new { name, amount = 1 });

    [Inject] private readonly ICustomizationService _customization = null!;

    protected override string PresenterType => "custom_duplicate";
    protected override bool HasOpenButton => false;

    public override RectNode Template()
    {
        var label = _title.Get<Label>()!;
        (label.Size, label.Wraps, _title.AnchoredPosition) = (40, true, _title.AnchoredPosition + new Vector2(0, 8));
        _substitute.IsActive = false;
        return BuildBoxed(new RectNode("Picture", _garment, _substitute), _title, "reward/great");
    }

    protected override void OnStart()
    {
        if (_customization.IsItemBelongsToChest(item, out var chest))
            Waits.Forget(ShowChestAnimation(chest));
        else
            ShowItem();
    }

    /// <summary>A tap on the garment skips the rest of its animation.</summary>
    protected override void HandleGiftTouch()
    {
        _isTapped.TrySetResult();
        base.HandleGiftTouch();
    }

    private void ShowItem()
    {
        _title.IsActive = true;
        ShowButtons(true);
        AnimateAppear();
    }

    private async Task ShowChestAnimation(ChestConfig chest)
    {
        _title.IsActive = false;
        ShowButtons(false);
        await Unpack(chest);
        await Waits.Delay(0.2);
        _ = AnimateAppear();
        await Waits.Delay(0.2);
        _customization.MarkUnwatchedItem(item.Id);
        // tasks that count new garments must not count one that the player already owns or is about to get
        _customization.ForceUnlock(item, isNewItem: false);
        await Waits.Await(Task.WhenAny(FadeGarment(), _isTapped.Task));
        (_garment.IsActive, _substitute.IsActive) = (false, true);
        ShowItem();
    }

    private async Task FadeGarment()
    {
        await Waits.Delay(0.8);
        await Tweens.Fade(_garment.Get<Image>()!, 0, 0.5f);
    }
}
