using System.Runtime.CompilerServices;
using SkiaSharp;
using Workshop.Baking;

namespace Workshop.Pictures;

/// <summary>One picture of the interface. The name is the path below "pictures", without ending.</summary>
public sealed record PictureRecipe(string Name, Func<SKImage> Make, [CallerFilePath] string Source = "") : IRecipe
{
    public string Path => $"pictures/{Name}.png";

    public IReadOnlyList<string> Sources => ["Pictures/Kit", Source, .. MoreSources];

    public IReadOnlyList<string> MoreSources { get; init; } = [];

    public void Bake(string file)
    {
        using var image = Make();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }
}
