using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>The ways to go on, side by side.</summary>
public sealed class ButtonsPanel : MiniGameRewardBasePanel
{
    public RectNode Template(float height, params ReadOnlySpan<IPart> ways)
    {
        var row = new RectNode("Ways", this, new RowLayout { Spacing = 28 }) { SizeDelta = new Vector2(700, 92), AnchoredPosition = new Vector2(0, height), IsActive = false };
        foreach (var way in ways)
            row.Add(way);
        return row;
    }
}
