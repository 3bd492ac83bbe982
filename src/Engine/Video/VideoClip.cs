namespace Engine;

/// <summary>A video: either a file in the content folder, or a film recorded by the game.</summary>
public sealed record VideoClip(string File, Film? Film = null);
