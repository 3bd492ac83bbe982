using System.Globalization;
using System.Numerics;

namespace Workshop.Preview;

/// <summary>
/// A scripted mouse action, written "SECONDS@X,Y": a wait, then a click at that point ("0.8@600,300"), or in the middle of the screen if no point is given. With a
/// second point it is a swipe ("0.8@300,200,500,200"). Points are in UI units (720 x 1280), with y pointing up.
/// </summary>
internal sealed record Stroke(float Wait, Vector2 From, Vector2 To)
{
    /// <summary>Whether a command is a stroke: strokes start with a digit, all other commands with a letter.</summary>
    public static bool IsOne(string command) => char.IsAsciiDigit(command[0]);

    public static Stroke Parse(string text)
    {
        var parts = text.Split('@', ',').Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        var from = parts.Length > 2 ? new Vector2(parts[1], parts[2]) : Camera.Screen / 2;
        return new(parts[0], from, parts.Length > 4 ? new Vector2(parts[3], parts[4]) : from);
    }
}
