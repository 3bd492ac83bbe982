using System.Globalization;

namespace Engine;

/// <summary>A gamma-encoded (sRGB) colour with channels from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(1, 1, 1, 0);

    /// <summary>Parses "FFB03A" or, with alpha, "FFB03A80".</summary>
    public static Color Hex(string text)
    {
        var value = uint.Parse(text.Length == 6 ? text + "FF" : text, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return new((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
    }

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Returns a darker, equally saturated and slightly more violet shade. Shade(2) makes a good outline colour.</summary>
    public Color Shade(float steps = 1) => new(Math.Max(0, R - 0.12f * steps), Math.Max(0, G - 0.145f * steps), Math.Max(0, B - 0.11f * steps), A);

    public static Color Lerp(Color a, Color b, float t) => new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
}
