using SkiaSharp;
using Workshop.Baking;

namespace Workshop.Pictures;

/// <summary>
/// A UI picture. The name is its path relative to "pictures", without the extension.
///   icons/*    white, to be tinted with Image.Color. They are slightly shaded at their lower edge.
///   things/*   in full colour: leave Image.Color white.
/// Pictures in these two folders are 96 x 96 UI units, at 2 pixels per unit.
///   foods/*, soaps/*, substances/*   rendered models; "NAME-shadow" is drawn under "NAME" at the same position.
///   splash/*, window/*   the parts of the splash screen, and the window icon in several sizes.
/// Each other folder, such as shop/*, has the pictures of one part of the game, in any size.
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
