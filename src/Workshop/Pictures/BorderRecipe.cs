using System.Globalization;
using Workshop.Baking;

namespace Workshop.Pictures;

/// <summary>What keeps its size at each side of a picture when the game stretches it, in units.</summary>
public sealed record BorderRecipe(string Name, float Left, float Bottom, float Right, float Top) : IRecipe
{
    public string Path => $"pictures/{Name}.border";

    public void Bake(string file) => File.WriteAllText(file, string.Create(CultureInfo.InvariantCulture, $"{Left} {Bottom} {Right} {Top}\n"));
}
