/*
 * Reads two typefaces from the assembly's embedded resources once, into static fields, and wraps
 * one in a new SKFont per call; the caller disposes that font, while the typeface stays shared.
 */
using SkiaSharp;

namespace Engine;

public enum Font { Heading, Body }

internal static class Fonts
{
    private static readonly SKTypeface Heading = Read("OpenSans-ExtraBold.ttf");
    private static readonly SKTypeface Body = Read("OpenSans-SemiBold.ttf");

    public static SKFont Of(Font font, float size) =>
        new(font == Font.Heading ? Heading : Body, size) { Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None, Subpixel = true };

    private static SKTypeface Read(string name)
    {
        using var stream = typeof(Fonts).Assembly.GetManifestResourceStream(name)!;
        return SKTypeface.FromStream(stream);
    }
}
