using System.Globalization;
using System.Numerics;
using Nubbix.Game.Services.LootBoxes;

namespace Nubbix.UI;

/// <summary>Shows how many unopened eggs (loot boxes) the player has.</summary>
public sealed class LootBoxAmountPanel : DataBindingView
{
    private readonly Label _count = new() { Size = 38, Color = Look.Ink, Fits = true };

    [Inject(Optional = true)] private readonly ILootBoxService? _lootBoxes = null;

    public RectNode RectTransform => (RectNode)Node;

    public RectNode Template(params ReadOnlySpan<IPart> parts)
    {
        var icon = Icon.Template("egg", Look.Mood, 46);
        icon.AnchoredPosition = new Vector2(-24, 0);
        return new RectNode("Loot boxes", [this, new Surface { Color = Look.Panel, Lip = Look.PanelLip }, icon,
            new RectNode("Count", _count) { SizeDelta = new Vector2(46, 50), AnchoredPosition = new Vector2(26, 0) }, .. parts]) { SizeDelta = new Vector2(108, 74) };
    }

    protected override void OnWake() =>
        BindData(() => _lootBoxes?.GetLootBoxesCount() ?? 0, count => _count.Text = count.ToString(CultureInfo.InvariantCulture));
}
