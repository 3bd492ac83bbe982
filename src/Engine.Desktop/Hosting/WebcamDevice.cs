using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Feeds the system's first camera to the game. The camera is on only while the game uses it.</summary>
internal sealed unsafe class WebcamDevice(Log log) : IDisposable
{
    private static readonly SDL_CameraSpec Wanted = new() { format = SDL_PIXELFORMAT_RGBA32, width = 640, height = 480, framerate_numerator = 30, framerate_denominator = 1 };

    // the camera subsystem starts on first request, as finding cameras is slow on some systems
    private bool _isSystemReady;
    private bool _isThere = true;
    private bool _isRefused;
    private bool _isInUse;
    private SDL_Camera* _camera;
    private Task _closing = Task.CompletedTask;

    public void Fill(Webcam webcam)
    {
        if (webcam.IsWanted && !_isSystemReady)
        {
            _isSystemReady = true;
            _isThere = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_CAMERA) && IsAnyThere();
        }
        // if the system denied access, don't retry until the game requests the camera anew
        _isRefused &= _isInUse || !webcam.IsUsed;
        _isInUse = webcam.IsUsed;
        if (!_isInUse)
            Close();
        else if (_camera is null && _isThere && !_isRefused && _closing.IsCompleted)
            Open();
        var isOn = _camera is not null && ReadFrames(webcam);
        webcam.State = !_isThere ? SenseState.Missing : _isRefused ? SenseState.Refused : isOn ? SenseState.On : _camera is null ? SenseState.Off : SenseState.Starting;
    }

    /// <summary>Handles a camera being added or removed.</summary>
    public void Handle(SDL_CameraDeviceEvent change)
    {
        (_isThere, _isRefused) = (IsAnyThere(), false);
        if (change.type == SDL_EventType.SDL_EVENT_CAMERA_DEVICE_REMOVED && change.which == SDL_GetCameraID(_camera))
            Close();
    }

    /// <summary>Closes the camera on a background thread, because SDL waits for a last frame, which a failed camera never sends.</summary>
    public void Close()
    {
        if (_camera is null)
            return;
        var camera = (nint)_camera;
        _closing = Task.Run(() => SDL_CloseCamera((SDL_Camera*)camera));
        _camera = null;
    }

    public void Dispose() => Close();

    private static bool IsAnyThere()
    {
        using var cameras = SDL_GetCameras();
        return cameras is { Count: > 0 };
    }

    private void Open()
    {
        using var cameras = SDL_GetCameras();
        var wanted = Wanted;
        _camera = cameras is { Count: > 0 } ? SDL_OpenCamera(cameras[0], &wanted) : null;
        _isRefused = _camera is null;
        if (_isRefused)
            log.Message($"The camera doesn't open ({SDL_GetError()})");
    }

    /// <summary>Passes new frames to the game. Returns false while permission is pending or if it was denied.</summary>
    private bool ReadFrames(Webcam webcam)
    {
        var answer = (int)SDL_GetCameraPermissionState(_camera);
        if (answer < 0)
        {
            _isRefused = true;
            Close();
        }
        if (answer <= 0)
            return false;
        // drain the queue, so that the newest frame is the one kept
        ulong time;
        for (var picture = SDL_AcquireCameraFrame(_camera, &time); picture is not null; picture = SDL_AcquireCameraFrame(_camera, &time))
        {
            webcam.Show(picture->w, picture->h, new ReadOnlySpan<byte>((void*)picture->pixels, picture->pitch * picture->h), picture->pitch);
            SDL_ReleaseCameraFrame(_camera, picture);
        }
        return true;
    }
}
