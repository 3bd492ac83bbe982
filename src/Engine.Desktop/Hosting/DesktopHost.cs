using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Runs a game in a window.</summary>
public sealed class DesktopHost : IDisposable
{
    private const double ShortestFrame = 1 / 60.0;

    /// <summary>Length of a frame while the window is minimised. It must be below <see cref="Clock.LongestFrame"/>, or the game would run slow.</summary>
    private const int MinimisedFrameMilliseconds = 200;

    private readonly FileLog _log;
    private readonly Window _window;
    private readonly SystemEvents _events;
    private readonly Renderer _renderer;
    private readonly SoundDevice? _sound;
    private readonly MicrophoneDevice? _microphone;
    private readonly WebcamDevice? _webcam;
    private readonly DataFolder _folder;
    private readonly SystemNotices _notices;
    private readonly SpareMemory _memory;
    private IReadOnlyList<Scene> _scenes = [];

    public DesktopHost(DesktopOptions options, SceneTemplate first, Action<Container>? install = null, ITimeSource? time = null, Random? random = null)
    {
        SpareMemory.ConfigureAllocator();
        _log = new FileLog(options.Folder);
        var log = new Log();
        log.Written += _log.Write;
        // if the game is already running with this data folder, this throws before a window opens
        _folder = options.Folder is null ? DataFolder.None(log) : DataFolder.Open(options.Folder, log);
        SessionBus.DisableIfSilent(log);
        StartSystem(options);
        DisplayErrors.Handle(SaveWithoutDisplay);

        var (width, height) = options.Size ?? FittingSize();
        _window = new Window(options.Title, width, height);
        _notices = new SystemNotices(_window, log);
        _renderer = new Renderer(_window.Graphics, options.Quality ?? Quality.For(_window.Graphics), log, hasWindow: !options.IsOffscreen);
        _memory = new SpareMemory(_renderer);
        Game = new Game(time ?? new SystemTime(), random ?? new Random(), log, Install, first);
        _sound = options.IsOffscreen ? null : new SoundDevice(Game.Container.Resolve<AudioMixer>(), log);
        _microphone = options.IsOffscreen ? null : new MicrophoneDevice(log);
        _webcam = options.IsOffscreen ? null : new WebcamDevice(log);
        _events = new SystemEvents(_window, _sound, _microphone, _webcam) { Game = Game };
        _window.SetIcon([.. options.Icons.Select(Game.Container.Resolve<Content>().Load<Texture>)]);

        void Install(Container container)
        {
            container.Value(_folder);
            container.Value(TimeZoneInfo.Local);
            container.Value(new Content(log, ContentFolder.Find(), loadsInBackground: true));
            install?.Invoke(container);
        }
    }

    public Game Game { get; private set; }

    internal Window Window => _window;

    /// <summary>Runs the game until it quits, and returns the process exit code.</summary>
    public static int Run(DesktopOptions options, Func<SceneTemplate> first, Action<Container>? install = null)
    {
        try
        {
            using var host = new DesktopHost(options, first(), install);
            host.Run();
            return 0;
        }
        catch (NoGraphicsException exception)
        {
            return Fail(exception.Message);
        }
        catch (FolderInUseException)
        {
            return Fail($"{options.Title} is running already.");
        }
        catch (Exception exception)
        {
            using var log = new FileLog(options.Folder);
            log.Write(new LogEntry(LogLevel.Error, "Fatal error", exception));
            return Fail($"{options.Title} ran into an error and has to close.\n{log.Place}");
        }

        // reports the error on the console and in a message box, as many players have no terminal
        unsafe int Fail(string reason)
        {
            FileLog.WriteToConsole(reason, isError: true);
            if (!options.IsOffscreen)
                SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, options.Title, reason, null);
            return 1;
        }
    }

    public void Run()
    {
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        try
        {
            Play();
        }
        finally
        {
            // save even after an exception: it is usually a graphics error, and the game state is still valid
            Game.Quit();
        }

        void End(PosixSignalContext context)
        {
            context.Cancel = true;
            Game.App.RequestQuit();
        }
    }

    private void Play()
    {
        var last = Stopwatch.GetTimestamp();
        while (!Game.App.IsQuitRequested)
        {
            if (Game.Notices.TakeDue() is { } notice)
                _notices.Show(notice);
            if (Game.Links.Take() is { } address && !SDL_OpenURL(address))
                Game.Log.Warning($"The system can't open {address}: {SDL_GetError()}");
            ScreenSaver.Suspend(Game.App.KeepsScreenAwake && !Game.App.IsMinimised, _window);
            var spare = ShortestFrame - Stopwatch.GetElapsedTime(last).TotalSeconds;
            if (Game.App.IsMinimised)
                _events.Wait(MinimisedFrameMilliseconds);
            else if (spare > 0)
                SDL_DelayPrecise((ulong)(spare * 1e9));
            var now = Stopwatch.GetTimestamp();
            Step((float)Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
        }
    }

    /// <summary>Runs one frame: system events, update and, unless the window is minimised, rendering and buffer swap.</summary>
    public void Step(float seconds)
    {
        _events.Pump();
        if (Game.App.IsMinimised)
        {
            _microphone?.Close();
            _webcam?.Close();
        }
        else
        {
            _microphone?.Fill(Game.Microphone);
            _webcam?.Fill(Game.Webcam);
        }
        Game.Step(seconds);
        var isNewPlace = _scenes != Game.Scenes.All;
        _scenes = Game.Scenes.All;
        // free the old scene before rendering the new one, so that both are never in memory together; the loading screen hides the pause
        if (isNewPlace)
        {
            _renderer.ForgetWorlds();
            _memory.Release(Game);
        }
        if (!Game.App.IsMinimised)
        {
            Draw();
            _window.Show();
        }
        if (isNewPlace)
            _memory.Release(Game);
        _memory.Watch(Game);
        Game.EndFrame();
        _events.Game = Game = Game.Successor();
    }

    public Photo TakePhoto()
    {
        Draw();
        var (width, height) = _window.Pixels;
        return new Photo(width, height, _renderer.ReadScreen(width, height));
    }

    /// <summary>Reads back the image in a render texture.</summary>
    public Photo TakePhoto(RenderTexture texture) => new(texture.Width, texture.Height, _renderer.Read(texture));

    public void Dispose()
    {
        _microphone?.Dispose();
        _webcam?.Dispose();
        _sound?.Dispose();
        Game.Dispose();
        _folder.Dispose();
        _renderer.Dispose();
        _window.Dispose();
        _log.Dispose();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private void SaveWithoutDisplay()
    {
        Game?.Log.Message("The display server has ended");
        Game?.Quit();
    }

    private void Draw() => _renderer.Draw(Game, _window.Pixels.Width, _window.Pixels.Height);

    private static void StartSystem(DesktopOptions options)
    {
        if (options.IsOffscreen)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        SDL_SetAppMetadata(options.Title, null, null);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        // deliver the click that refocuses the window, as it is usually aimed at a button of the pause dialog
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw NoGraphicsException.FromSystem();
    }

    private static unsafe (int Width, int Height) FittingSize()
    {
        SDL_Rect free;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free))
            return (720, 1280);
        var height = Math.Min(1280, free.h * 9 / 10);
        return (height * 9 / 16, height);
    }
}
