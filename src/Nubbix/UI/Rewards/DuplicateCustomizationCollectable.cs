using System.Numerics;

namespace Nubbix.UI.Rewards;

/// <summary>Something to wear that the player has already turns into what he gets in its place.</summary>
public sealed class DuplicateCustomizationCollectable(Gift gift, IReadOnlyList<string> substitutes, string names) : CollectableObject([gift])
{
    private const float FadeTime = 0.5f;
    private const float RecognitionTime = 1.4f;

    private readonly CanvasGroup _item = new();
    private readonly CanvasGroup _substitutes = new() { Alpha = 0 };
    private RectNode _title = null!;

    protected override string PresenterType => "custom_duplicate";

    public override RectNode Template()
    {
        _title = Title("reward/instead", new { names });
        (_title.Get<Label>()!.Size, _title.Get<Label>()!.Wraps, _title.AnchoredPosition) = (40, true, _title.AnchoredPosition + new Vector2(0, 8));
        return Build(new RectNode("Picture", Layer(_item, gift.View.Picture), Layer(_substitutes, substitutes)), _title, "reward/great");
    }

    protected override void OnStart() => Waits.Forget(Turn);

    private async Task Turn()
    {
        _title.IsActive = false;
        ShowButtons(false);
        await Waits.Delay(RecognitionTime);
        _ = Tweens.Fade(_item, 0, FadeTime);
        await Waits.Await(Tweens.Fade(_substitutes, 1, FadeTime).Ended);
        _title.IsActive = true;
        ShowButtons(true);
    }

    private static RectNode Layer(CanvasGroup group, params IEnumerable<string> pictures)
    {
        var layer = GiftPicture.Of(pictures);
        layer.Add(group);
        return layer.Stretch();
    }
}
