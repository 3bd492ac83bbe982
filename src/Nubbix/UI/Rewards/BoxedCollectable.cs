using System.Numerics;

namespace Nubbix.UI.Rewards;

/// <summary>A card whose gift may hide in a box until the player taps it, or the button where all other cards have theirs.</summary>
public abstract class BoxedCollectable(Gift gift) : CollectableObject([gift])
{
    private readonly ExplodableButton _box = new();
    private readonly RectNode _question = new("Question", Title("reward/box"));
    private RectNode _title = null!;

    protected RectNode BuildBoxed(RectNode picture, string buttonKey, params ReadOnlySpan<IPart> parts)
    {
        var box = _box.Template();
        var open = TextButton.Template("Open", "reward/open", Look.Energy);
        open.AnchoredPosition = new Vector2(0, ButtonHeight);
        open.Get<Button>()!.Clicked += _box.OnClick;
        _question.Add(open);
        (box.AnchoredPosition, _question.IsActive, _title) = (new Vector2(0, GiftHeight), false, Title(gift.View));
        return Build(picture, _title, buttonKey, [box, _question, .. parts]);
    }

    /// <summary>Ends when the gift is to be seen.</summary>
    protected async Task Unpack()
    {
        Show(false);
        ShowButtons(false);
        _box.Activate();
        await _box.ClickAwaiter;
        Show(true);
        _ = AnimateAppear();
        await Waits.Delay(0.4);
    }

    private void Show(bool isShown) => _question.IsActive = !(Picture.IsActive = _title.IsActive = isShown);
}
