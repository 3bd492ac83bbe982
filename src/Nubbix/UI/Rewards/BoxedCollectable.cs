using System.Numerics;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Rewards;

/// <summary>A reward card whose gift can start in a box. The player opens it by tapping the box or an "Open" button.</summary>
public abstract class BoxedCollectable(Gift gift) : CollectableObject([gift])
{
    private const float LiftTime = 0.5f, LiftHeight = 24;

    private readonly RectNode _question = new("Question");
    private RectNode _title = null!;

    protected ExplodableButton Box { get; } = new();

    /// <summary>Whether the card has an "Open" button. Without one, only a tap on the box opens it.</summary>
    protected virtual bool HasOpenButton => true;

    protected RectNode BuildBoxed(RectNode picture, RectNode title, string buttonKey, params ReadOnlySpan<IPart> parts)
    {
        var box = Box.Template();
        if (HasOpenButton)
        {
            var open = TextButton.Template("Open", "reward/open", Look.Energy);
            open.AnchoredPosition = new Vector2(0, ButtonHeight);
            open.Get<Button>()!.Clicked += Box.OnClick;
            _question.Add(open);
        }
        _question.Add(Title(HasOpenButton ? "reward/box" : "reward/tapBox"));
        (box.AnchoredPosition, _question.IsActive, _title) = (new Vector2(0, GiftHeight), false, title);
        return Build(picture, _title, buttonKey, [box, _question, .. parts]);
    }

    /// <summary>Shows the box and completes once it is open and the gift is visible. An outfit's box has the outfit's picture on its front.</summary>
    protected async Task Unpack(ChestConfig? look = null, bool showsTitle = true)
    {
        if (look is not null)
            Box.ButtonVisual.Node.Add(Sticker(look));
        Show(false);
        ShowButtons(false);
        Box.Activate();
        await Box.ClickAwaiter;
        Show(true);
        ShowTitle(showsTitle);
        _ = AnimateAppear();
        await Waits.Delay(0.4);
    }

    protected void ShowTitle(bool isShown) => _title.IsActive = isShown;

    /// <summary>Raises the gift slightly and fades out its title.</summary>
    protected Task LiftGift()
    {
        var circle = (RectNode)Picture.Parent!;
        Tweens.Fade(_title.Add(new CanvasGroup()), 0, LiftTime);
        return Waits.Await(Tweens.MoveTo(circle, circle.AnchoredPosition + new Vector2(0, LiftHeight), LiftTime).Ended);
    }

    private static RectNode Sticker(ChestConfig look) =>
        new("Sticker", new Surface { Color = Look.Panel, Lip = Look.PanelLip, LipHeight = 4, IsTouchable = false }, GiftPicture.Of(look.PreviewSpriteReference).Stretch(14, 18, 14, 10))
            { SizeDelta = new Vector2(150), AnchoredPosition = new Vector2(0, -56) };

    private void Show(bool isShown) => _question.IsActive = !(Picture.IsActive = _title.IsActive = isShown);
}
