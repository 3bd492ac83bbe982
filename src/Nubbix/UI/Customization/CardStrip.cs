using System.Numerics;

namespace Nubbix.UI.Customization;

/// <summary>A horizontally scrolling row of cards on a white panel (the "table") at the bottom of the screen.</summary>
public sealed class CardStrip : Component
{
    public const float TableHeight = 360;
    private const float ScrollTime = 1;

    private readonly CardRow _cards = new() { Spacing = 20, Margin = 25 };
    private readonly RectNode _row;
    private readonly ScrollList _scroll;

    [Inject] private readonly Tweens _tweens = null!;

    public CardStrip()
    {
        _row = _cards.Template();
        (_row.Pivot, _row.Anchor) = (new Vector2(0, 0.5f), new Vector2(0, 0.5f));
        _scroll = new ScrollList { Content = _row, IsHorizontal = true, IsVertical = false };
    }

    /// <summary>Builds the panel with its title and cards.</summary>
    public RectNode Template(RectNode title, params ReadOnlySpan<IPart> parts)
    {
        var view = new RectNode("Strip", this, _scroll, _row)
            { AnchorMin = default, AnchorMax = new Vector2(1, 0), AnchoredPosition = new Vector2(0, 214), SizeDelta = new Vector2(-40, 270) };
        (title.Anchor, title.AnchoredPosition) = (new Vector2(0.5f, 1), title.AnchoredPosition - new Vector2(0, 46));
        // the panel extends below the screen, so that only its upper corners look rounded
        return new RectNode("Table", [new Surface { Color = Look.Panel, Radius = 56, HasShine = false }, title, view, .. parts])
            { AnchorMin = default, AnchorMax = new Vector2(1, 0), Pivot = new Vector2(0.5f, 0), AnchoredPosition = new Vector2(0, -60), SizeDelta = new Vector2(40, TableHeight + 60) };
    }

    public void Add(RectNode card) => _cards.Add(card);

    /// <summary>Slides the cards in; the row can't be scrolled meanwhile.</summary>
    public async Task RollIn()
    {
        _scroll.Enabled = false;
        await _cards.RollIn();
        _scroll.Enabled = true;
    }

    /// <summary>Scrolls a card to the centre, as far as the scroll range allows.</summary>
    public void ScrollTo(RectNode card, bool animated)
    {
        _cards.Arrange();
        var (width, view) = (_row.Size.X, Rect.Size.X);
        if (width <= view)
            return;
        var target = Math.Clamp((card.PlaceInParent.X - view / 2) / (width - view), 0, 1);
        _tweens.Kill(_scroll);
        _scroll.Enabled = !animated;
        if (animated)
            _tweens.To(_scroll, _scroll.Part.X, target, ScrollTime, part => _scroll.Part = new Vector2(part, 0)).Ease(Ease.InOutQuad).OnDone(() => _scroll.Enabled = true);
        else
            _scroll.Part = new Vector2(target, 0);
    }
}
