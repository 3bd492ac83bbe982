/*
 * Keeps an on/off state and makes a sliding knob and a fading overlay match it. Waking takes the
 * initial state, draws it without animation and makes the button flip it. Later changes go through
 * SetStatus, and both routes end in Show, which picks its targets from IsActive, so the state has
 * to be set before Show runs.
 */
using System.Numerics;

namespace Nubbix.UI;

/// <summary>A knob that slides between off and on.</summary>
public sealed class Switch : Component
{
    private const float AnimationDuration = 0.15f;

    [Inject] private readonly Tweens _tweens = null!;

    public Vector2 InactivePos { get; init; } = new(-14, 0);
    public Vector2 ActivePos { get; init; } = new(14, 0);
    public bool IsInitiallyActive { get; init; }

    /// <summary>Covers the grey background while the switch is on.</summary>
    public required Graphic ActiveBg { get; init; }
    public required RectNode Handler { get; init; }
    public required Button Button { get; init; }

    /// <summary>Whether the switch is on. Setting it doesn't update the visuals; SetStatus does.</summary>
    public bool IsActive { get; set; }

    public static RectNode Template(string name, Color color, bool isActive = false)
    {
        var (button, on) = (new Button { Style = PressStyle.None }, new Surface { Color = color, LipHeight = 0, HasShadow = false, Radius = 26 });
        var knob = new RectNode("Knob", new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 24, LipHeight = 4 }) { SizeDelta = new Vector2(48) };
        // Half the knob plus this reach is 24 + 28 = 52, which leaves 4 units to either end of the
        // 112 wide track.
        var reach = new Vector2(28, 0);
        return new RectNode(name, button, new ButtonSound(),
            new Switch { IsInitiallyActive = isActive, ActiveBg = on, Handler = knob, Button = button, InactivePos = -reach, ActivePos = reach },
            new RectNode("Off", Surface.Flat(Look.Track, 26)) { SizeDelta = new Vector2(112, 52) },
            new RectNode("On", on) { SizeDelta = new Vector2(112, 52) },
            knob) { SizeDelta = new Vector2(128, 88) };
    }

    public void SetStatus(bool status, bool animated)
    {
        // An equal status returns here, so a repeated call doesn't restart a running slide.
        if (status == IsActive)
            return;
        IsActive = status;
        Show(animated ? AnimationDuration : 0);
    }

    protected override void OnWake()
    {
        Button.Clicked += () => SetStatus(!IsActive, animated: true);
        IsActive = IsInitiallyActive;
        // Calls Show directly because SetStatus would return early when the initial state equals
        // the current one.
        Show(0);
    }

    private void Show(float seconds)
    {
        // Tweens left from an earlier change would keep pulling the overlay and knob towards the
        // old state.
        _tweens.Kill(ActiveBg);
        _tweens.Kill(Handler);
        _tweens.Fade(ActiveBg, IsActive ? 1 : 0, seconds);
        _tweens.MoveTo(Handler, IsActive ? ActivePos : InactivePos, seconds);
    }
}
