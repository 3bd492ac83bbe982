using System.Numerics;
using Nubbix.Game.FaceTracking.Networks;

namespace Nubbix.Game.FaceTracking;

/// <summary>
/// Whether an eye is shut. Its points can't tell, for the network leaves an eye's rim where it usually is. But a shut eye no longer
/// looks like the same player's open one, and that is known from the first moments.
/// </summary>
/// <param name="first">Its first of six points.</param>
public sealed class Eye(int first)
{
    /// <summary>So many places across an eye can hold its iris.</summary>
    public const int Places = 14;

    private const int Size = 28, Slack = 3, Border = 6, IrisRadius = 4;

    /// <summary>How alike an eye is to itself when it is surely open or surely shut.</summary>
    private const float Open = 0.92f, Shut = 0.84f;

    /// <summary>Nobody shuts an eye for so many pictures while he looks at the screen: the light has changed.</summary>
    private const int LongestWink = 50;

    private readonly float[] _colors = new float[Size * Size * 3];
    private readonly float[] _now = new float[Size * Size];
    private readonly float[] _open = new float[Size * Size];
    private int _shutFor = LongestWink;

    /// <summary>1 if it is shut.</summary>
    public float Look(Picture picture, ReadOnlySpan<Vector2> points)
    {
        Cut(picture, points);
        var lid = Math.Clamp((Open - Likeness()) / (Open - Shut), 0, 1);
        _shutFor = lid > 0.5f ? _shutFor + 1 : 0;
        if (_shutFor < LongestWink)
            return lid;
        _now.CopyTo(_open, 0);
        _shutFor = 0;
        return 0;
    }

    /// <summary>
    /// Adds how well an iris, which is a dark disc between lighter sides, would fit at each place across the eye. The best adds 1, unless the eye is shut.
    /// </summary>
    public void FindIris(Span<float> fits)
    {
        if (_shutFor > 0)
            return;
        Span<float> own = stackalloc float[Places];
        // lights that mirror in the eye must not count more than its white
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

    /// <summary>Another face may have come.</summary>
    public void Forget() => _shutFor = LongestWink;

    /// <summary>The eye and a little around it, in grey.</summary>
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

    /// <summary>How much darker the disc around a place is than what lies beside it.</summary>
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

    /// <summary>1 when both look the same but for light and a small shift, around 0 when nothing agrees.</summary>
    private float Likeness()
    {
        var best = -1f;
        for (var down = -Slack; down <= Slack; down++)
        {
            for (var right = -Slack; right <= Slack; right++)
                best = Math.Max(best, Likeness(down * Size + right));
        }
        return best;
    }

    private float Likeness(int shift)
    {
        var (n, a, b, aa, bb, ab) = (0, 0f, 0f, 0f, 0f, 0f);
        for (var y = Border; y < Size - Border; y++)
        {
            for (var i = y * Size + Slack; i < y * Size + Size - Slack; i++)
            {
                var (p, q) = (_open[i], _now[i + shift]);
                (n, a, b, aa, bb, ab) = (n + 1, a + p, b + q, aa + p * p, bb + q * q, ab + p * q);
            }
        }
        return (ab - a * b / n) / MathF.Sqrt(Math.Max(1e-6f, (aa - a * a / n) * (bb - b * b / n)));
    }
}
