using System.Numerics;

namespace Nubbix.UI;

/// How many unopened boxes the player has.
public sealed class LootBoxAmountPanel : Component
{
    private readonly Label _count = new() { Text = "0", Size = 38, Color = Look.Ink };
    private readonly Image _icon = new() { KeepsAspect = true, IsTouchable = false };

    [Inject] private readonly Content _content = null!;

    public RectNode RectTransform => (RectNode)Node;

    public int Count { set => _count.Text = value.ToString(System.Globalization.CultureInfo.InvariantCulture); }

    public RectNode Template() => new("Loot boxes", this,
        new RectNode("Panel", new Surface { Color = Look.Panel, Lip = Look.PanelLip }),
        new RectNode("Icon", _icon) { SizeDelta = new Vector2(46), AnchoredPosition = new Vector2(-24, 0) },
        new RectNode("Count", _count) { SizeDelta = new Vector2(46, 50), AnchoredPosition = new Vector2(26, 0) }) { SizeDelta = new Vector2(116, 74) };

    protected override void OnWake()
    {
        ((RectNode)Node.Find("Panel")!).Stretch();
        _icon.Sprite = _content.Load<Sprite>("pictures/icons/egg");
    }
}
