/*
 * Fades a CanvasGroup with the start state and tween that BaseComponentAnimation plays.
 */
namespace Nubbix.UI;

/// <summary>Fades the CanvasGroup on its node.</summary>
public sealed class ComponentFadeAnimation : BaseComponentAnimation
{
    private CanvasGroup Group => Node.Get<CanvasGroup>()!;

    public float FromAlpha { get; init; }
    public float ToAlpha { get; init; } = 1;

    protected override void OnAnimationSetup() => Group.Alpha = FromAlpha;
    /// <summary>
    /// The default OutBack ease overshoots its target, so the alpha is clamped.
    /// </summary>
    protected override Tween GetTween() => Tweens.To(Group, FromAlpha, ToAlpha, Duration, alpha => Group.Alpha = Math.Clamp(alpha, 0, 1));
}
