namespace Engine;

/// A video in the content. Whoever shows it reads the frames from the file.
public sealed record VideoClip(string File);
