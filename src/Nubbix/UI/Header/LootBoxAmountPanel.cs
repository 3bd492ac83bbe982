using System.Globalization;
using System.Numerics;

namespace Nubbix.UI;

/// <summary>How many unopened boxes the player has.</summary>
public sealed class LootBoxAmountPanel : Component
{
    private readonly Label _count = new() { Text = "0", Size = 38, Color = Look.Ink };

    public RectNode RectTransform => (RectNode)Node;

    /// <summary>Without any there is nothing to see.</summary>
    public int Count
    {
        set
        {
            _count.Text = value.ToString(CultureInfo.InvariantCulture);
            foreach (var part in Node.Children)
                part.IsActive = value > 0;
        }
    }

    public RectNode Template()
    {
        var icon = Icon.Template("egg", Look.Mood, 46);
        icon.AnchoredPosition = new Vector2(-24, 0);
        return new RectNode("Loot boxes", this,
            new RectNode("Panel", new Surface { Color = Look.Panel, Lip = Look.PanelLip }) { SizeDelta = new Vector2(108, 74) },
            icon,
            new RectNode("Count", _count) { SizeDelta = new Vector2(46, 50), AnchoredPosition = new Vector2(26, 0) }) { SizeDelta = new Vector2(108, 74) };
    }

    protected override void OnWake() => Count = 0;
}
