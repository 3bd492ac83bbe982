using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Translates SDL events and passes them to the game and the devices.</summary>
internal sealed unsafe class SystemEvents(Window window, SoundDevice? sound, MicrophoneDevice? microphone, WebcamDevice? webcam)
{
    /// <summary>Scroll distance per wheel notch, in UI units.</summary>
    private const float WheelStep = 120;

    private readonly List<SDL_FingerID> _fingers = [];
    private bool _isMouseDown;

    public required Game Game { get; set; }

    public void Pump()
    {
        SDL_Event next;
        while (SDL_PollEvent(&next))
            Handle(next);
    }

    /// <summary>Blocks until an event arrives or the timeout expires.</summary>
    public void Wait(int milliseconds)
    {
        SDL_Event next;
        if (SDL_WaitEventTimeout(&next, milliseconds))
            Handle(next);
    }

    private Frame Frame => Frame.Within(window.Size.Width, window.Size.Height);

    private void Handle(SDL_Event next)
    {
        // Wayland reports the focus only through a keyboard, which a tablet may not have
        if (next.Type is SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_FINGER_DOWN)
            Game.SetFocus(true);
        switch (next.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                Game.App.RequestQuit();
                break;
            case >= SDL_EventType.SDL_EVENT_WINDOW_FIRST and <= SDL_EventType.SDL_EVENT_WINDOW_LAST:
                ChangeWindow(next.Type);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when !next.key.repeat:
                Press(next.key.key);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Move(next.motion);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                Press(next.button);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when next.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Lift(Frame.ToGame(next.button.x, next.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // scrolling up moves the content down
                Game.Input.Turn(new Vector2(next.wheel.x, -next.wheel.y) * WheelStep);
                break;
            case >= SDL_EventType.SDL_EVENT_FINGER_DOWN and <= SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Touch(next.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED:
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED:
                sound?.Handle(next.adevice);
                microphone?.Handle(next.adevice);
                break;
            case SDL_EventType.SDL_EVENT_CAMERA_DEVICE_ADDED:
            case SDL_EventType.SDL_EVENT_CAMERA_DEVICE_REMOVED:
                webcam?.Handle(next.cdevice);
                break;
            case SDL_EventType.SDL_EVENT_NOTIFICATION_ACTION_INVOKED:
                window.BringToFront();
                Game.Notices.Click((int)next.notification.which);
                break;
        }
    }

    private void ChangeWindow(SDL_EventType change)
    {
        switch (change)
        {
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                Game.App.RequestQuit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
                // a window that opens behind another one gets no focus event
                Game.SetFocus(window.HasFocus);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Game.SetFocus(change == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
                // resizing moves the game's image under the mouse or fingers, so release all pressed pointers
                Game.Input.ReleaseAll();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                Game.SetMinimised(change == SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
                // not every desktop also reports the change of focus
                Game.SetFocus(window.HasFocus && !Game.App.IsMinimised);
                break;
        }
    }

    private void Press(SDL_Keycode key)
    {
        if (key is SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK)
            Game.Input.Press(Key.Back);
        if (key == SDL_Keycode.SDLK_F1)
            Game.Input.Press(Key.Debug);
        if (key is SDL_Keycode.SDLK_LEFT or SDL_Keycode.SDLK_RIGHT)
            Game.Input.Press(key == SDL_Keycode.SDLK_LEFT ? Key.Left : Key.Right);
        if (key == SDL_Keycode.SDLK_BACKSPACE)
            Game.Input.Press(Key.Erase);
        if (key is >= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9)
            Game.Input.Press(Key.Digit0 + (int)(key - SDL_Keycode.SDLK_0));
        // SDL orders the keypad's key codes 1 to 9, then 0
        if (key is >= SDL_Keycode.SDLK_KP_1 and <= SDL_Keycode.SDLK_KP_0)
            Game.Input.Press(Key.Digit0 + (int)(key - SDL_Keycode.SDLK_KP_1 + 1) % 10);
    }

    private void Move(SDL_MouseMotionEvent motion)
    {
        var place = Frame.ToGame(motion.x, motion.y);
        Game.Input.Move(Input.Mouse, place);
        // a release outside the window can get lost; detect it from the button state of the next move
        if (_isMouseDown && (motion.state & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) == 0)
            Lift(place);
    }

    private void Lift(Vector2 place)
    {
        _isMouseDown = false;
        Game.Input.Up(Input.Mouse, place);
    }

    private void Press(SDL_MouseButtonEvent press)
    {
        if (press.Button == SDLButton.SDL_BUTTON_X1)
            Game.Input.Press(Key.Back);
        if (press.Button != SDLButton.SDL_BUTTON_LEFT)
            return;
        _isMouseDown = true;
        Game.Input.Down(Input.Mouse, Frame.ToGame(press.x, press.y));
    }

    /// <summary>Forwards a touch event. SDL's finger IDs are mapped to small pointer IDs, which are reused after release.</summary>
    private void Touch(SDL_TouchFingerEvent touch)
    {
        var id = _fingers.IndexOf(touch.fingerID);
        if (touch.type == SDL_EventType.SDL_EVENT_FINGER_DOWN && id < 0)
        {
            id = _fingers.IndexOf(default);
            if (id < 0)
            {
                id = _fingers.Count;
                _fingers.Add(default);
            }
            _fingers[id] = touch.fingerID;
        }
        if (id < 0)
            return;

        var (width, height) = window.Size;
        var place = Frame.ToGame(touch.x * width, touch.y * height);
        switch (touch.type)
        {
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                Game.Input.Down(id, place);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Game.Input.Move(id, place);
                break;
            default:
                Game.Input.Up(id, place);
                _fingers[id] = default;
                break;
        }
    }
}
