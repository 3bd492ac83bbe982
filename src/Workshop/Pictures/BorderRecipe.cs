using System.Globalization;
using Workshop.Baking;

namespace Workshop.Pictures;

/// <summary>The nine-slice borders of a picture, in UI units: the margins that keep their size when the picture is stretched.</summary>
public sealed record BorderRecipe(string Name, float Left, float Bottom, float Right, float Top) : IRecipe
{
    public string Path => $"pictures/{Name}.border";

    public void Bake(string file) => File.WriteAllText(file, string.Create(CultureInfo.InvariantCulture, $"{Left} {Bottom} {Right} {Top}\n"));
}
