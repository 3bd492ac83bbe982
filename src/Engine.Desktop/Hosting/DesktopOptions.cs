namespace Engine.Desktop;

public sealed record DesktopOptions(string Title)
{
    /// <summary>The window's icon in several sizes: names of pictures among the content.</summary>
    public IReadOnlyList<string> Icons { get; init; } = [];

    /// <summary>Where the player's files and the log go; null: nothing is kept.</summary>
    public string? Folder { get; init; }

    /// <summary>Draws without any display, for tests and tools.</summary>
    public bool IsOffscreen { get; init; }

    /// <summary>Null: what the graphics card can do.</summary>
    public Quality? Quality { get; init; }

    /// <summary>Null: as large as the screen allows.</summary>
    public (int Width, int Height)? Size { get; init; }
}
