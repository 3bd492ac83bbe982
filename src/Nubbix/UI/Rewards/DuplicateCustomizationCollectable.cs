using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Rewards;

/// <summary>
/// Reward card for a garment that the player already owns, and the reward given instead. A garment from an outfit comes in a gift box, then fades into that reward.
/// </summary>
public sealed class DuplicateCustomizationCollectable(Gift gift, BaseCustomizationItemConfig item, IReadOnlyList<string> substitutes, string names) : BoxedCollectable(gift)
{
    private const float FadeTime = 0.5f;
    private const float RecognitionTime = 0.6f;

    private readonly CanvasGroup _item = new();
    private readonly CanvasGroup _substitutes = new() { Alpha = 0 };

    [Inject] private readonly ICustomizationService _customization = null!;

    protected override string PresenterType => "custom_duplicate";
    protected override bool HasOpenButton => false;

    public override RectNode Template()
    {
        var title = Title("reward/instead", new { names });
        (title.Get<Label>()!.Size, title.Get<Label>()!.Wraps, title.AnchoredPosition) = (40, true, title.AnchoredPosition + new Vector2(0, 8));
        return BuildBoxed(new RectNode("Picture", Layer(_item, Gifts[0].View.Picture), Layer(_substitutes, substitutes)), title, "reward/great");
    }

    protected override void OnStart()
    {
        if (_customization.IsItemBelongsToChest(item, out var chest))
            Waits.Forget(ShowChestAnimation(chest));
    }

    private async Task ShowChestAnimation(ChestConfig chest)
    {
        await Unpack(chest, showsTitle: false);
        _customization.MarkUnwatchedItem(item.Id);
        // tasks that count new garments must not count one that the player already owns
        _customization.ForceUnlock(item, isNewItem: !_customization.IsItemOwned(item));
        await Waits.Delay(RecognitionTime);
        _ = Tweens.Fade(_item, 0, FadeTime);
        await Waits.Await(Tweens.Fade(_substitutes, 1, FadeTime).Ended);
        ShowTitle(true);
        ShowButtons(true);
    }

    private static RectNode Layer(CanvasGroup group, params IEnumerable<string> pictures)
    {
        var layer = GiftPicture.Of(pictures);
        layer.Add(group);
        return layer.Stretch();
    }
}
