namespace Nubbix.UI;

/// <summary>What lies over what. A scene's own canvases lie below the interface, which outlives all scenes.</summary>
public static class CanvasOrder
{
    /// <summary>A game that is played on a picture.</summary>
    public const int Board = -1;

    /// <summary>What a game shows below its buttons.</summary>
    public const int Play = 1;

    /// <summary>Takes some light from the world, and from no interface.</summary>
    public const int Shade = 5;

    /// <summary>Shelves that things are dragged out of.</summary>
    public const int Shelf = 9;

    public const int Buttons = 10;
    public const int HelpingHand = 15;
    public const int Banner = 99;
    public const int Interface = 100;
    public const int Debug = 200;
}
