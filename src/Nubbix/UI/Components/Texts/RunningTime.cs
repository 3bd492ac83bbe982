using System.Numerics;

namespace Nubbix.UI;

/// <summary>
/// Shows a time as mm:ss or hh:mm:ss, right-aligned to its node. Each digit is a separate label with a cached texture,
/// so that frequent updates are cheap.
/// </summary>
public sealed class RunningTime : Component
{
    /// <summary>Character widths as fractions of the font size.</summary>
    private const float DigitWidth = 0.62f, ColonWidth = 0.34f;

    private static readonly string[] Digits = [.. Enumerable.Range(0, 10).Select(digit => $"{digit}")];

    /// <summary>One label per character, from right to left: two digits, a colon, and so on.</summary>
    private readonly Label[] _characters = new Label[8];
    private long _shown = -1;

    private RunningTime()
    {
    }

    public static RectNode Template(float size, Color color)
    {
        var time = new RunningTime();
        var node = new RectNode("Time", time);
        var right = 0f;
        for (var i = 0; i < time._characters.Length; i++)
        {
            var isColon = i % 3 == 2;
            var width = size * (isColon ? ColonWidth : DigitWidth);
            time._characters[i] = new Label { Text = ":", Size = size, Color = color };
            node.Add(new RectNode("Sign", time._characters[i]) { AnchoredPosition = new Vector2(right - width / 2, 0), SizeDelta = new Vector2(width, size) });
            right -= width;
        }
        return node;
    }

    public void Show(long seconds)
    {
        if (seconds == _shown)
            return;
        _shown = seconds;
        Write(0, seconds % 60);
        Write(3, seconds / 60 % 60);
        Write(6, Math.Min(99, seconds / 3600));
        for (var i = 5; i < _characters.Length; i++)
            _characters[i].Enabled = seconds >= 3600;
    }

    private void Write(int place, long number) => (_characters[place].Text, _characters[place + 1].Text) = (Digits[number % 10], Digits[number / 10]);
}
