using System.Numerics;

namespace Nubbix.UI;

/// <summary>
/// Minutes and seconds, and hours if there are any, to the left of its node. Each digit is a label of its own that was painted before,
/// so that the time may run as fast as it likes.
/// </summary>
public sealed class RunningTime : Component
{
    /// <summary>In parts of the text's size.</summary>
    private const float DigitWidth = 0.62f, ColonWidth = 0.34f;

    private static readonly string[] Digits = [.. Enumerable.Range(0, 10).Select(digit => $"{digit}")];

    /// <summary>From the right: two digits, a colon, and so on.</summary>
    private readonly Label[] _signs = new Label[8];
    private long _shown = -1;

    private RunningTime()
    {
    }

    public static RectNode Template(float size, Color color)
    {
        var time = new RunningTime();
        var node = new RectNode("Time", time);
        var right = 0f;
        for (var i = 0; i < time._signs.Length; i++)
        {
            var isColon = i % 3 == 2;
            var width = size * (isColon ? ColonWidth : DigitWidth);
            time._signs[i] = new Label { Text = ":", Size = size, Color = color };
            node.Add(new RectNode("Sign", time._signs[i]) { AnchoredPosition = new Vector2(right - width / 2, 0), SizeDelta = new Vector2(width, size) });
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
        for (var i = 5; i < _signs.Length; i++)
            _signs[i].Enabled = seconds >= 3600;
    }

    private void Write(int place, long number) => (_signs[place].Text, _signs[place + 1].Text) = (Digits[number % 10], Digits[number / 10]);
}
