namespace Engine;

/// <summary>A video in the content. Whoever shows it reads the frames from the file.</summary>
public sealed record VideoClip(string File);
