namespace Nubbix.UI;

/// <summary>Draw order of the canvases, lowest first. A scene's own canvases are below the persistent interface.</summary>
public static class CanvasOrder
{
    /// <summary>The board of a 2D mini game.</summary>
    public const int Board = -1;

    /// <summary>A mini game's falling notes or instruction card, drawn above its score and exit button.</summary>
    public const int Play = 1;

    /// <summary>Dims the scene, but not its shelves, buttons and tutorial hand, which are above.</summary>
    public const int Shade = 5;

    /// <summary>Shelves that items are dragged from.</summary>
    public const int Shelf = 9;

    public const int Buttons = 10;
    public const int HelpingHand = 15;
    public const int Banner = 99;
    public const int Interface = 100;
    public const int Debug = 200;
}
