namespace Engine.Desktop;

public sealed record DesktopOptions(string Title)
{
    /// <summary>Asset names of the window's icon, one for each size.</summary>
    public IReadOnlyList<string> Icons { get; init; } = [];

    /// <summary>The folder for the player's files and the log. If null, nothing is saved.</summary>
    public string? Folder { get; init; }

    /// <summary>Renders without a display, for tests and tools.</summary>
    public bool IsOffscreen { get; init; }

    /// <summary>Rendering quality. If null, it is chosen to suit the graphics driver.</summary>
    public Quality? Quality { get; init; }

    /// <summary>Window size in window coordinates. If null, it is fitted to the screen.</summary>
    public (int Width, int Height)? Size { get; init; }
}
