using System.Numerics;

namespace Nubbix.UI.Customization;

/// <summary>Cards side by side on the white table along the lower edge. They move under the finger.</summary>
public sealed class CardStrip : Component
{
    public const float TableHeight = 360;

    private const float Spacing = 20, RollTime = 1;

    private readonly RowLayout _layout = new() { Spacing = Spacing, Padding = new(25, 0, 25, 0), HugsContent = true };
    private readonly RectNode _row;
    private readonly ScrollList _scroll;

    [Inject] private readonly Tweens _tweens = null!;

    public CardStrip()
    {
        _row = new RectNode("Cards", _layout) { Pivot = new Vector2(0, 0.5f), Anchor = new Vector2(0, 0.5f) };
        _scroll = new ScrollList { Content = _row, IsHorizontal = true, IsVertical = false };
    }

    /// <summary>The table with its title and the cards on it.</summary>
    public RectNode Template(RectNode title, params ReadOnlySpan<IPart> parts)
    {
        var view = new RectNode("Strip", this, _scroll, new Image { Color = Color.White.WithAlpha(0) }, _row)
            { AnchorMin = default, AnchorMax = new Vector2(1, 0), AnchoredPosition = new Vector2(0, 214), SizeDelta = new Vector2(-40, 270) };
        (title.Anchor, title.AnchoredPosition) = (new Vector2(0.5f, 1), title.AnchoredPosition - new Vector2(0, 46));
        // it reaches beyond the screen, so that only its upper corners are round
        var table = new RectNode("Table", new Surface { Color = Look.Panel, Radius = 56, HasShine = false }, title, view)
            { AnchorMin = default, AnchorMax = new Vector2(1, 0), Pivot = new Vector2(0.5f, 0), AnchoredPosition = new Vector2(0, -60), SizeDelta = new Vector2(40, TableHeight + 60) };
        foreach (var part in parts)
            table.Add(part);
        return table;
    }

    public void Add(RectNode card) => _row.Add(card);

    /// <summary>Brings a card to the middle, as far as the strip reaches.</summary>
    public void ScrollTo(RectNode card)
    {
        _layout.Arrange();
        var (width, view) = (_row.Size.X, ((RectNode)Node).Size.X);
        if (width > view)
            _scroll.Part = new Vector2(Math.Clamp((card.PlaceInParent.X - view / 2) / (width - view), 0, 1), 0);
    }

    /// <summary>The first card stands still while the others roll in from the left.</summary>
    public async Task RollIn()
    {
        _layout.Arrange();
        _layout.Enabled = _scroll.Enabled = false;
        var (first, rest) = ((RectNode)_row.Children[0], _row.AnchoredPosition);
        _row.Parent!.Add(first);
        var cards = _row.Children.Count;
        await _tweens.To(_row, -cards * (first.Size.X + Spacing), 0, RollTime, away => _row.AnchoredPosition = rest + new Vector2(away, 0)).Ease(Ease.OutSine);
        _row.Add(first);
        first.SiblingIndex = 0;
        _layout.Enabled = _scroll.Enabled = true;
    }
}
