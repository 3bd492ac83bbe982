using System.Globalization;
using System.Numerics;
using Nubbix.UI;

namespace Nubbix.Tests.Home;

/// <summary>Parses the tutorial hand's gesture from a log line and replays it through the given mouse actions.</summary>
internal sealed class HandFollower(Action<Vector2> press, Action<Vector2> glide, Action release)
{
    public void Follow(string line)
    {
        var path = line[(line.IndexOf(HelpingHand.Sign, StringComparison.Ordinal) + HelpingHand.Sign.Length)..].Split(' ').Select(Read).ToArray();
        press(path[0]);
        foreach (var place in path[1..])
            glide(place);
        release();
    }

    private static Vector2 Read(string point)
    {
        var numbers = point.Split(',').Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
        return new Vector2(numbers[0], numbers[1]);
    }
}
