/*
 * Shows a small badge that pulses for as long as it is active. Template builds it hidden; both
 * Show overloads switch the node, and this starts and stops the pulse through OnEnable and
 * OnDisable.
 */
using System.Numerics;

namespace Nubbix.UI;

/// <summary>A pulsing notification badge that marks something new.</summary>
public sealed class Badge : Component
{
    private readonly Label _mark = new() { Text = "!", Size = 30, Color = Color.White, Fits = true };

    [Inject] private readonly Tweens _tweens = null!;

    public static RectNode Template(Vector2 place)
    {
        var badge = new Badge();
        var mark = new RectNode("Mark", badge._mark) { SizeDelta = new Vector2(36, 40), AnchoredPosition = new Vector2(0, 2) };
        return new RectNode("Badge", badge, new Surface { Color = Look.Food, Radius = 22, LipHeight = 4, IsTouchable = false }, mark)
            { SizeDelta = new Vector2(44), AnchoredPosition = place, IsActive = false };
    }

    public void Show(bool isShown) => Node.IsActive = isShown;

    /// <summary>Shows the count in place of "!", or hides the badge at 0.</summary>
    public void Show(int count)
    {
        _mark.Text = $"{count}";
        Show(count > 0);
    }

    protected override void OnEnable() => _tweens.Sequence(this).Wait(1).Append(_tweens.ScaleTo(Node, 1.2f, 0.15f)).Loop(backAndForth: true);

    protected override void OnDisable()
    {
        // The pulse loops endlessly, so it has to be killed here. Resetting the scale keeps an
        // interrupted pulse from leaving the badge enlarged.
        _tweens.Kill(this);
        Node.Scale = Vector3.One;
    }
}
