using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>An SDL window with an OpenGL 3.3 context.</summary>
internal sealed unsafe class Window : IDisposable
{
    /// <summary>Minimum window size at which the game is still recognisable.</summary>
    private const int MinWidth = 180, MinHeight = 320;

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _context;

    public Window(string title, int width, int height)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        _window = SDL_CreateWindow(title, width, height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (_window is null)
            throw NoGraphicsException.FromSystem();
        SDL_SetWindowMinimumSize(_window, MinWidth, MinHeight);
        _context = SDL_GL_CreateContext(_window);
        if (_context is null)
            throw NoGraphicsException.FromSystem();
        SDL_GL_SetSwapInterval(1);
        Graphics = GL.GetApi(name => SDL_GL_GetProcAddress(name));
    }

    public GL Graphics { get; }

    /// <summary>Size in window coordinates, which mouse events also use.</summary>
    public (int Width, int Height) Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(_window, &width, &height);
            return (width, height);
        }
        set => SDL_SetWindowSize(_window, value.Width, value.Height);
    }

    /// <summary>Size in physical pixels, which is larger on high-DPI displays.</summary>
    public (int Width, int Height) Pixels
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(_window, &width, &height);
            return (width, height);
        }
    }

    public bool HasFocus => SDL_GetWindowFlags(_window).HasFlag(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);

    public SDL_WindowID Id => SDL_GetWindowID(_window);

    /// <summary>The window's icon, or null if it has none.</summary>
    public SDL_Surface* Icon { get; private set; }

    /// <summary>The X11 display pointer, or zero on other systems.</summary>
    public nint X11Display => SDL_GetPointerProperty(SDL_GetWindowProperties(_window), SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);

    /// <summary>Sets the window's icon, given in several sizes. The system picks the size it needs, or scales the first picture.</summary>
    public void SetIcon(IReadOnlyList<Texture> sizes)
    {
        foreach (var picture in sizes)
        {
            var surface = SDL_CreateSurface(picture.Width, picture.Height, SDL_PIXELFORMAT_RGBA32);
            for (var y = 0; y < picture.Height; y++)
                picture.Pixels.AsSpan(y * picture.Width * 4, picture.Width * 4).CopyTo(new Span<byte>((byte*)surface->pixels + y * surface->pitch, picture.Width * 4));
            if (Icon is null)
            {
                Icon = surface;
                continue;
            }
            SDL_AddSurfaceAlternateImage(Icon, surface);
            SDL_DestroySurface(surface);
        }
        if (Icon is not null)
            SDL_SetWindowIcon(_window, Icon);
    }

    public void Show() => SDL_GL_SwapWindow(_window);

    public void BringToFront()
    {
        // restoring a window that isn't minimised would undo its maximised state
        if (SDL_GetWindowFlags(_window).HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            SDL_RestoreWindow(_window);
        SDL_RaiseWindow(_window);
    }

    public void Dispose()
    {
        SDL_DestroySurface(Icon);
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
    }
}
