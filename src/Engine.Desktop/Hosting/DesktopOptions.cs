namespace Engine.Desktop;

public sealed record DesktopOptions(string Title)
{
    /// The window's icon in several sizes: names of pictures among the content.
    public IReadOnlyList<string> Icons { get; init; } = [];

    /// Where the log file goes; null: only to the console.
    public string? LogFolder { get; init; }

    /// Draws without any display, for tests and tools.
    public bool IsOffscreen { get; init; }

    /// Null: what the graphics card can do.
    public Quality? Quality { get; init; }

    /// Null: as large as the screen allows.
    public (int Width, int Height)? Size { get; init; }
}
