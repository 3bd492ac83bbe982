/*
 * Lays out the given buttons in a row that starts inactive, until the inherited Show or
 * CompleteShow switches it on.
 */
using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>The result screen's row of buttons.</summary>
public sealed class ButtonsPanel : MiniGameRewardBasePanel
{
    public RectNode Template(float height, params IEnumerable<RectNode> buttons) =>
        new("Ways", [this, new RowLayout { Spacing = 28 }, .. buttons]) { SizeDelta = new Vector2(700, 92), AnchoredPosition = new Vector2(0, height), IsActive = false };
}
