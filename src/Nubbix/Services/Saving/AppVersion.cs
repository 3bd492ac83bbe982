using System.Text.RegularExpressions;

namespace Nubbix.Services.Saving;

/// <summary>The game's version, as text and as a comparable number.</summary>
public sealed partial record AppVersion(string Text)
{
    public static readonly AppVersion OfThisBuild = new(typeof(AppVersion).Assembly.GetName().Version!.ToString(3));

    public Version Number { get; } = Parse(Text);

    /// <summary>The first one to three numbers in the text: "2.1.5 (77)" is 2.1.5, "3.8" is 3.8.0, and a text without any is 0.0.0. A number that is too large counts as the largest.</summary>
    public static Version Parse(string text)
    {
        int[] parts = [.. Numbers().Match(text).Value.Split('.').Select(part => part == "" ? 0 : int.TryParse(part, out var number) ? number : int.MaxValue), 0, 0];
        return new Version(parts[0], parts[1], parts[2]);
    }

    [GeneratedRegex(@"\d+(\.\d+(\.\d+)?)?")]
    private static partial Regex Numbers();
}
