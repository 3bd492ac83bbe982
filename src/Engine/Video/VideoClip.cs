namespace Engine;

/// <summary>A video: a file of the content, or a film that the game has made itself.</summary>
public sealed record VideoClip(string File, Film? Film = null);
