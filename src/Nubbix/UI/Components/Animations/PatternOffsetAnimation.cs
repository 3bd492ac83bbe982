using System.Numerics;

namespace Nubbix.UI;

/// <summary>Lets the pattern of the raw image beside it drift for ever.</summary>
public sealed class PatternOffsetAnimation : Component
{
    private RawImage Image => Node.Get<RawImage>()!;

    public Vector2 OffsetDirection { get; init; } = Vector2.One;

    /// <summary>Parts of the pattern per second.</summary>
    public float OffsetSpeed { get; init; } = 0.4f;

    /// <summary>Repeats across the width.</summary>
    public float PatternSize { get; init; } = 3;

    protected override void OnUpdate()
    {
        var (image, size) = (Image, Rect.Size);
        if (size.X <= 0)
            return;
        var offset = new Vector2(image.Region.X, image.Region.Y) + OffsetSpeed * Clock.Delta * OffsetDirection;

        // small numbers stay exact, however long the pattern drifts
        offset -= new Vector2(MathF.Floor(offset.X), MathF.Floor(offset.Y));
        image.Region = new Vector4(offset, PatternSize, size.Y / size.X * PatternSize);
    }
}
