/*
 * Drives the tint and blur of a backdrop material on the node's Image. Show and Hide both use
 * Blend, which starts from the values Set last stored, so reversing halfway causes no jump.
 */
namespace Nubbix.UI;

/// <summary>Blurs and tints what is behind a screen. Needs an Image on the same node that covers the area.</summary>
public sealed class BlurredBackground : Component
{
    /// <summary>
    /// White together with a blur size of 0 is the hidden state.
    /// </summary>
    private static readonly Color Clear = Color.White;

    private readonly Material _material = new(Shader.Backdrop);

    [Inject] private readonly Tweens _tweens = null!;

    private Color _color;
    private float _size;

    public bool IsInitiallyShown { get; init; } = true;
    public Color TargetColor { get; init; } = Color.Hex("CDBFE6");
    public float TargetSize { get; init; } = 14;

    public Task Show(float duration) => Blend(TargetColor, TargetSize, duration);
    public Task Hide(float duration) => Blend(Clear, 0, duration);

    protected override void OnWake()
    {
        Node.Get<Image>()!.Material = _material;
        Set(IsInitiallyShown ? TargetColor : Clear, IsInitiallyShown ? TargetSize : 0);
    }

    private Task Blend(Color color, float size, float duration)
    {
        // Copied before the tween starts, because Set overwrites both fields at each step and the
        // blend needs fixed start values.
        var (fromColor, fromSize) = (_color, _size);
        _tweens.Kill(this);
        return _tweens.To(this, 0, 1, duration, part => Set(Color.Lerp(fromColor, color, part), float.Lerp(fromSize, size, part))).Ended;
    }

    private void Set(Color color, float size)
    {
        (_color, _size) = (color, size);
        _material.Set("_Color", color);
        _material.Set("_Size", size);
    }
}
