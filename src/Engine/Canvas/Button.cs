using System.Numerics;

namespace Engine;

public enum PressStyle { Sink, Squeeze, None }

/// <summary>A tappable UI element. Its press animation only affects drawing, not the node's transform, so it doesn't interfere with tweens and layouts.</summary>
public class Button : Component, IPointerDown, IPointerUp, IPointerClick, ISelectable, IDrawnPose
{
    private float _press;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Log _log = null!;

    /// <summary>Raised on a tap, normally when the pointer is released.</summary>
    public event Action? Clicked;
    public event Action? Pressed;

    public bool IsInteractable { get; set; } = true;
    public PressStyle Style { get; set; } = PressStyle.Sink;

    /// <summary>If true, <see cref="Clicked"/> is raised when the pointer is pressed instead of when it is released.</summary>
    protected bool ClicksOnPress { get; init; }

    /// <summary>True if the button is active and interactable, and no parent <see cref="CanvasGroup"/> disables it.</summary>
    public bool CanBeClicked => IsRunning && IsInteractable && CanvasGroup.Allows(Node);

    /// <summary>Raises <see cref="Clicked"/> if the button can be clicked now.</summary>
    public void Click()
    {
        if (CanBeClicked)
            Clicked.CallEach(_log);
    }

    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        if (!CanBeClicked)
            return;
        AnimatePress(1, 0.08f, Ease.OutQuad);
        Pressed.CallEach(_log);
        if (ClicksOnPress)
            Click();
    }

    void IPointerUp.OnPointerUp(PointerEvent pointer) => AnimatePress(0, 0.25f, Ease.OutBack);

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (!ClicksOnPress)
            Click();
    }

    Matrix3x2 IDrawnPose.DrawnPose(in Matrix3x2 worldToScreen)
    {
        if (_press == 0 || Style == PressStyle.None)
            return Matrix3x2.Identity;
        if (Style == PressStyle.Sink)
            return Matrix3x2.CreateTranslation(0, -4 * _press);
        var bounds = Rect.ScreenBounds(worldToScreen);
        return Matrix3x2.CreateScale(1 - 0.08f * _press, new Vector2(bounds.X + bounds.Z, bounds.Y + bounds.W) / 2);
    }

    protected override void OnDisable()
    {
        _tweens.Kill(this);
        _press = 0;
    }

    private void AnimatePress(float to, float seconds, Ease ease)
    {
        _tweens.Kill(this);
        _tweens.To(this, _press, to, seconds, press => _press = press).Ease(ease);
    }
}
