using System.Globalization;
using System.Runtime.CompilerServices;
using Workshop.Baking;

namespace Workshop.Pictures;

/// <summary>What keeps its size at each side of a picture when the game stretches it, in units.</summary>
public sealed record BorderRecipe(string Name, float Left, float Bottom, float Right, float Top, [CallerFilePath] string Source = "") : IRecipe
{
    public string Path => $"pictures/{Name}.border";

    public IReadOnlyList<string> Sources => [Source];

    public void Bake(string file) => File.WriteAllText(file, string.Create(CultureInfo.InvariantCulture, $"{Left} {Bottom} {Right} {Top}\n"));
}
