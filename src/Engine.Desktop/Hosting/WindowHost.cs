using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Runs a game with real rendering, on a clock that a test or tool controls. It is offscreen by default. Simulated mouse input goes through SDL's event queue.</summary>
public sealed class WindowHost : IDisposable
{
    private readonly DesktopHost _host;
    private readonly ManualTime _time = new();
    private bool _isPressed;

    public WindowHost(SceneTemplate first, Action<Container>? install = null, DesktopOptions? options = null, int seed = 1) =>
        _host = new DesktopHost(options ?? new("Nubbix") { IsOffscreen = true, Size = (720, 1280) }, first, install, _time, new Random(seed));

    public Game Game => _host.Game;

    public (int Width, int Height) Size
    {
        get => _host.Window.Size;
        set => _host.Window.Size = value;
    }

    public void Step(float seconds = 1 / 60f)
    {
        _time.SinceStart += TimeSpan.FromSeconds(seconds);
        _host.Step(seconds);
    }

    public void Run(double seconds, float frame = 1 / 60f)
    {
        for (var left = seconds; left > 1e-6; left -= frame)
            Step(frame);
    }

    public Photo TakePhoto() => _host.TakePhoto();
    public Photo TakePhoto(RenderTexture texture) => _host.TakePhoto(texture);

    // Mouse input, in the game's screen units

    public void Move(Vector2 point) => Push(SDL_EventType.SDL_EVENT_MOUSE_MOTION, point);
    public void Press(Vector2 point) => Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, point);
    public void Release(Vector2 point) => Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, point);

    public void Click(Vector2 point, float frame = 1 / 60f)
    {
        Press(point);
        Release(point);
        Step(frame);
        Step(frame);
    }

    public void Drag(Vector2 from, Vector2 to, int frames = 12)
    {
        Press(from);
        Step();
        for (var i = 1; i <= frames; i++)
        {
            Move(Vector2.Lerp(from, to, i / (float)frames));
            Step();
        }
        Release(to);
        Step();
    }

    public void Dispose() => _host.Dispose();

    private unsafe void Push(SDL_EventType type, Vector2 point)
    {
        var place = Frame.Within(Size.Width, Size.Height).ToWindow(point);
        var next = new SDL_Event { type = (uint)type };
        if (type == SDL_EventType.SDL_EVENT_MOUSE_MOTION)
        {
            (next.motion.windowID, next.motion.x, next.motion.y) = (_host.Window.Id, place.X, place.Y);
            next.motion.state = _isPressed ? SDL_MouseButtonFlags.SDL_BUTTON_LMASK : 0;
        }
        else
        {
            (next.button.windowID, next.button.x, next.button.y) = (_host.Window.Id, place.X, place.Y);
            next.button.button = (byte)SDLButton.SDL_BUTTON_LEFT;
            _isPressed = type == SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN;
        }
        SDL_PushEvent(&next);
    }

    private sealed class ManualTime : ITimeSource
    {
        private static readonly DateTimeOffset Start = new(2026, 6, 1, 12, 0, 0, TimeSpan.Zero);

        public TimeSpan SinceStart { get; set; }
        public DateTimeOffset UtcNow => Start + SinceStart;
    }
}
