using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>The dirty regions of an image, as boxes in normalised device coordinates (-1 to 1). Boxes that touch are merged.</summary>
internal sealed class Patches
{
    private readonly List<Bounds> _boxes = [];

    public ReadOnlySpan<Bounds> Boxes => CollectionsMarshal.AsSpan(_boxes);

    /// <summary>The fraction of the image that the boxes cover, from 0 to 1.</summary>
    public float Share
    {
        get
        {
            var share = 0f;
            foreach (var (low, high) in _boxes)
                share += (high.X - low.X) * (high.Y - low.Y) / 4;
            return share;
        }
    }

    public void Clear() => _boxes.Clear();

    public void Add(Bounds box)
    {
        box = new(Vector3.Clamp(box.Low, -Vector3.One, Vector3.One), Vector3.Clamp(box.High, -Vector3.One, Vector3.One));
        if (box.Low.X >= box.High.X || box.Low.Y >= box.High.Y)
            return;
        for (var i = _boxes.Count - 1; i >= 0; i--)
        {
            var (low, high) = _boxes[i];
            if (low.X > box.High.X || high.X < box.Low.X || low.Y > box.High.Y || high.Y < box.Low.Y)
                continue;
            // the merged box may touch boxes that were already checked, so start over
            box = box.With(_boxes[i]);
            _boxes.RemoveAt(i);
            i = _boxes.Count;
        }
        _boxes.Add(box);
    }
}
