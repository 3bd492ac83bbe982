using Workshop.Baking;

namespace Workshop.Pictures;

/// <summary>
/// Every picture of the interface.
///   icons/*    white: the game gives them their colour (Image.Color). They darken a little towards their lower edge.
///   things/*   in full colour: leave Image.Color white.
/// Both are painted on a square of 96 units, twice as fine.
///   foods/*    photographs; "NAME-shadow" is drawn below "NAME" in the same place.
///   splash/*, window/*   the start screen's pieces, and the window's icon in its sizes.
/// </summary>
public static class PictureRecipes
{
    public static IReadOnlyList<IRecipe> All { get; } =
    [
        .. Icons.All,
        .. Things.All,
        .. Photos.All,
        .. Splash.All,
        new BorderRecipe("splash/bar", 18, 0, 18, 0),
    ];
}
