using Workshop.Pictures.Kit;

namespace Workshop.Pictures;

/// <summary>Pictures used in the videos that the player records of the pet.</summary>
public static class Films
{
    /// <summary>The game's name, shown as a watermark in the corner of every video.</summary>
    public static readonly PictureRecipe Name = new("film/name", () =>
    {
        const float size = 34, height = 46;
        var letters = "Nubbix".Select(letter => Letters.Of(letter, size)).ToArray();
        using var tray = new Tray(letters.Sum(letter => letter.Width) + 6, height);
        var left = 3f;
        foreach (var (cutter, width) in letters)
        {
            tray.LayMask(cutter.Place(left + width / 2 - 48, height / 2 - 48));
            left += width;
        }
        return tray.Finish();
    });
}
