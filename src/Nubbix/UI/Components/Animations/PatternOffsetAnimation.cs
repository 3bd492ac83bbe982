using System.Numerics;

namespace Nubbix.UI;

/// <summary>Scrolls the tiled texture of the RawImage on its node endlessly.</summary>
public sealed class PatternOffsetAnimation : Component
{
    private RawImage Image => Node.Get<RawImage>()!;

    public Vector2 OffsetDirection { get; init; } = Vector2.One;

    /// <summary>Scroll speed in tiles per second.</summary>
    public float OffsetSpeed { get; init; } = 0.4f;

    /// <summary>Number of tiles across the width.</summary>
    public float PatternSize { get; init; } = 3;

    protected override void OnUpdate()
    {
        var (image, size) = (Image, Rect.Size);
        if (size.X <= 0)
            return;
        var offset = new Vector2(image.Region.X, image.Region.Y) + OffsetSpeed * Clock.Delta * OffsetDirection;

        // wrap to 0..1, so that float precision doesn't degrade over time
        offset -= new Vector2(MathF.Floor(offset.X), MathF.Floor(offset.Y));
        image.Region = new Vector4(offset, PatternSize, size.Y / size.X * PatternSize);
    }
}
