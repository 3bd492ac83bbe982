using SkiaSharp;
using Workshop.Baking;

namespace Workshop.Pictures;

/// <summary>
/// One picture of the interface. The name is the path below "pictures", without ending.
///   icons/*    white: the game gives them their colour (Image.Color). They darken a little towards their lower edge.
///   things/*   in full colour: leave Image.Color white.
/// Both are painted on a square of 96 units, twice as fine.
///   foods/*, soaps/*, substances/*   photographs; "NAME-shadow" is drawn below "NAME" in the same place.
///   splash/*, window/*   the start screen's pieces, and the window's icon in its sizes.
/// </summary>
public sealed record PictureRecipe(string Name, Func<SKImage> Make) : IRecipe
{
    public string Path => $"pictures/{Name}.png";

    public void Bake(string file)
    {
        using var image = Make();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }
}
