using System.Numerics;

namespace Nubbix.UI;

/// A knob that slides between off and on.
public sealed class Switch : Component
{
    private const float AnimationDuration = 0.15f;

    [Inject] private readonly Tweens _tweens = null!;

    public Vector2 InactivePos { get; init; } = new(-14, 0);
    public Vector2 ActivePos { get; init; } = new(14, 0);
    public bool IsInitiallyActive { get; init; }

    /// Covers the grey background while the switch is on.
    public required Graphic ActiveBg { get; init; }
    public required RectNode Handler { get; init; }
    public required Button Button { get; init; }

    /// Setting it changes nothing that can be seen.
    public bool IsActive { get; set; }

    public void SetStatus(bool status, bool animated)
    {
        if (status == IsActive)
            return;
        IsActive = status;
        Show(animated ? AnimationDuration : 0);
    }

    protected override void OnWake()
    {
        Button.Clicked += () => SetStatus(!IsActive, animated: true);
        IsActive = IsInitiallyActive;
        Show(0);
    }

    private void Show(float seconds)
    {
        _tweens.Kill(ActiveBg);
        _tweens.Kill(Handler);
        _tweens.Fade(ActiveBg, IsActive ? 1 : 0, seconds);
        _tweens.MoveTo(Handler, IsActive ? ActivePos : InactivePos, seconds);
    }
}
