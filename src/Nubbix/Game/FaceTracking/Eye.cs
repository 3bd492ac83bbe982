using System.Numerics;
using Nubbix.Game.FaceTracking.Networks;

namespace Nubbix.Game.FaceTracking;

/// <summary>
/// Detects whether an eye is closed, and where its iris is. The landmarks barely move when an eye closes, so it compares the eye's image with a template of the
/// open eye, taken from the first frame.
/// </summary>
/// <param name="first">Index of the first of the eye's six landmarks.</param>
public sealed class Eye(int first)
{
    /// <summary>Number of horizontal iris positions that are tested.</summary>
    public const int Places = 14;

    private const int Size = 28, MaxShift = 3, Border = 6, IrisRadius = 4;

    /// <summary>Thresholds for the correlation with the template: above Open the eye is fully open, and below Shut it is fully closed.</summary>
    private const float Open = 0.92f, Shut = 0.84f;

    /// <summary>After this many frames in a row in which the eye seems closed, the lighting is assumed to have changed and the template is taken again.</summary>
    private const int MaxClosedFrames = 50;

    private readonly float[] _colors = new float[Size * Size * 3];
    private readonly float[] _now = new float[Size * Size];
    private readonly float[] _open = new float[Size * Size];
    private int _shutFor = MaxClosedFrames;

    /// <summary>Returns how far the eye is closed, from 0 (open) to 1 (closed).</summary>
    public float Look(Picture picture, ReadOnlySpan<Vector2> points)
    {
        Cut(picture, points);
        var lid = Math.Clamp((Open - Correlation()) / (Open - Shut), 0, 1);
        _shutFor = lid > 0.5f ? _shutFor + 1 : 0;
        if (_shutFor < MaxClosedFrames)
            return lid;
        _now.CopyTo(_open, 0);
        _shutFor = 0;
        return 0;
    }

    /// <summary>
    /// Scores each iris position by how well a dark disc between lighter sides matches there (the best scores 1), and adds the scores to <paramref name="fits"/>. A
    /// closed eye adds nothing.
    /// </summary>
    public void FindIris(Span<float> fits)
    {
        if (_shutFor > 0)
            return;
        Span<float> own = stackalloc float[Places];
        // cap pixel brightness at the image's average, so that a bright reflection doesn't count for more than the white of the eye
        var lightest = _now.Average();
        var best = 1e-6f;
        for (var i = 0; i < Places; i++)
        {
            for (var y = Size / 2 - 4; y < Size / 2 + 4; y++)
                own[i] = Math.Max(own[i], Iris((Size - Places) / 2 + i, y, lightest));
            best = Math.Max(best, own[i]);
        }
        for (var i = 0; i < Places; i++)
            fits[i] += own[i] / best;
    }

    /// <summary>Makes the next frame replace the open eye's template if it doesn't match, for when a new face appears.</summary>
    public void Forget() => _shutFor = MaxClosedFrames;

    /// <summary>Crops the eye with a small margin and converts it to greyscale.</summary>
    private void Cut(Picture picture, ReadOnlySpan<Vector2> points)
    {
        var middle = Vector2.Zero;
        foreach (var point in points.Slice(first, 6))
            middle += point / 6;
        var across = points[45] - points[36];
        picture.Cut(new Square(middle, across.Length() * 0.42f, MathF.Atan2(across.Y, across.X)), Size, Vector3.Zero, _colors);
        for (var i = 0; i < _now.Length; i++)
            _now[i] = _colors[i * 3] + _colors[i * 3 + 1] + _colors[i * 3 + 2];
    }

    /// <summary>Returns how much darker a disc at this position is than the areas left and right of it.</summary>
    private float Iris(int x, int y, float lightest)
    {
        var (inside, dark, outside, light) = (0, 0f, 0, 0f);
        for (var down = -IrisRadius; down <= IrisRadius; down++)
        {
            for (var right = -IrisRadius - 3; right <= IrisRadius + 3; right++)
            {
                var color = Math.Min(lightest, _now[(y + down) * Size + x + right]);
                if (down * down + right * right <= IrisRadius * IrisRadius + 1)
                    (inside, dark) = (inside + 1, dark + color);
                else if (Math.Abs(down) <= IrisRadius / 2)
                    (outside, light) = (outside + 1, light + color);
            }
        }
        return light / outside - dark / inside;
    }

    /// <summary>Returns the best normalised cross-correlation with the template over small shifts: 1 for a match, around 0 for none.</summary>
    private float Correlation()
    {
        var best = -1f;
        for (var down = -MaxShift; down <= MaxShift; down++)
        {
            for (var right = -MaxShift; right <= MaxShift; right++)
                best = Math.Max(best, Correlation(down * Size + right));
        }
        return best;
    }

    private float Correlation(int shift)
    {
        var (n, a, b, aa, bb, ab) = (0, 0f, 0f, 0f, 0f, 0f);
        for (var y = Border; y < Size - Border; y++)
        {
            for (var i = y * Size + MaxShift; i < y * Size + Size - MaxShift; i++)
            {
                var (p, q) = (_open[i], _now[i + shift]);
                (n, a, b, aa, bb, ab) = (n + 1, a + p, b + q, aa + p * p, bb + q * q, ab + p * q);
            }
        }
        return (ab - a * b / n) / MathF.Sqrt(Math.Max(1e-6f, (aa - a * a / n) * (bb - b * b / n)));
    }
}
