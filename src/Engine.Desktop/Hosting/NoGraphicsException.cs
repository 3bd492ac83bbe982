using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Thrown when no display or OpenGL 3.3 context is available. The message is shown to the player.</summary>
public sealed class NoGraphicsException(string reason) : Exception($"The game needs a screen and a graphics driver with OpenGL 3.3.\nThis computer offers none:\n{reason}")
{
    internal static NoGraphicsException FromSystem() => new(SDL_GetError() is { Length: > 0 } error ? error : "no reason given");
}
