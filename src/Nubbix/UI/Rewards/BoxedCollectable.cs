using System.Numerics;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Rewards;

/// <summary>A reward card whose gift can start in a box. The player opens it by tapping the box or an "Open" button.</summary>
public abstract class BoxedCollectable(Gift gift) : CollectableObject([gift])
{
    private readonly RectNode _question = new("Question");
    private readonly CanvasGroup _closedBox = new();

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
            open.Add(new BackButton());
            _question.Add(open);
        }
        else
        {
            Box.ButtonVisual.Node.Add(new BackButton());
        }
        _question.Add(Title(HasOpenButton ? "reward/box" : "reward/tapBox"));
        (box.AnchoredPosition, _question.IsActive) = (new Vector2(0, GiftHeight), false);
        var card = Build(picture, title, buttonKey, parts);
        card.Add(new RectNode("Closed", _closedBox, box, _question));
        return card;
    }

    /// <summary>The subclass plays the appear animation itself, once the gift is visible.</summary>
    protected override void OnEnable()
    {
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        _closedBox.IsInteractable = _closedBox.Alpha > 0.5f;
    }

    /// <summary>Shows the box in place of the gift and completes once it is open. An outfit's box has the outfit's picture on its front.</summary>
    protected async Task Unpack(ChestConfig? look = null)
    {
        if (look is not null)
            Box.ButtonVisual.Node.Add(Sticker(look));
        (Card.IsActive, _question.IsActive, _closedBox.Alpha) = (false, true, 0);
        _ = Tweens.Fade(_closedBox, 1, AppearTime);
        Box.Activate();
        await Box.ClickAwaiter;
        _question.IsActive = false;
    }

    private static RectNode Sticker(ChestConfig look) =>
        new("Sticker", new Surface { Color = Look.Panel, Lip = Look.PanelLip, LipHeight = 4, IsTouchable = false }, GiftPicture.Of(look.PreviewSpriteReference).Stretch(14, 18, 14, 10))
            { SizeDelta = new Vector2(150), AnchoredPosition = new Vector2(0, -56) };
}
