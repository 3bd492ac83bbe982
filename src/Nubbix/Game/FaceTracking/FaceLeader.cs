using System.Numerics;
using Nubbix.Game.FaceTracking.Networks;
using Nubbix.Services.Input;

namespace Nubbix.Game.FaceTracking;

/// <summary>Leads the pet's face by the player's own, or by the mouse where no camera can see him. Arrow keys wink either way.</summary>
public sealed class FaceLeader(FaceSync face) : Component
{
    private const double WinkTime = 0.6;

    /// <summary>A camera that another program has taken may say for ever that it is on, and show nothing.</summary>
    private const double LongestGap = 3;

    /// <summary>Where the pet's face is on the screen, and how far the mouse goes from there for a whole turn.</summary>
    private static readonly Vector2 Middle = new(360, 720), Reach = new(330, 420);

    /// <summary>Below are the buttons. Whoever goes there wants to press one, and no film should begin and end with a sad look at them.</summary>
    private const float Buttons = 240;

    [Inject] private readonly Webcam _webcam = null!;
    [Inject] private readonly Input _input = null!;
    [Inject] private readonly IInputService _pointers = null!;

    private readonly FaceMask _mask = new();
    private readonly Picture _picture = new();
    private readonly FaceTracker? _tracker = FaceTracker.Create();
    private Task<FaceLook?>? _seeing;
    private FaceLook _seen;
    private int _seenPictures;
    private bool _isHeld;
    private double _leftWink, _rightWink, _lastPicture;

    /// <summary>Otherwise it is the mouse.</summary>
    public bool IsByCamera => _tracker is not null && _webcam.State is SenseState.On or SenseState.Starting && Clock.Time - _lastPicture < LongestGap;

    /// <summary>The networks look at a picture.</summary>
    public bool IsBusy => _seeing is { IsCompleted: false };

    protected override void OnWake() => _pointers.Listen(_ => _isHeld = true, _ => { }, _ => _isHeld = false, Lifetime);

    protected override void OnEnable()
    {
        _lastPicture = Clock.Time;
        if (_tracker is not null)
            _webcam.Use(this);
    }

    protected override void OnUpdate()
    {
        if (_input.Pressed.Contains(Key.Left))
            _rightWink = Clock.Time + WinkTime;
        if (_input.Pressed.Contains(Key.Right))
            _leftWink = Clock.Time + WinkTime;
        var hasSeen = _tracker is not null && See(_tracker);
        if (!IsByCamera)
            Lead(ByMouse());
        else if (hasSeen)
            Lead(_seen);
    }

    /// <summary>Nothing of the player's face is left.</summary>
    protected override void OnDisable()
    {
        _webcam.LetGo(this);
        _webcam.Forget();
    }

    /// <summary>The mirror is the pet, so its right eye is at the screen's left.</summary>
    private void Lead(FaceLook look) => face.LandmarksUpdate(_mask.Draw(look with
    {
        LidLeft = Clock.Time < _leftWink ? 1 : look.LidLeft,
        LidRight = Clock.Time < _rightWink ? 1 : look.LidRight,
    }));

    /// <summary>The networks look at one picture after the other beside the game's own thread. True when a face was found in the last one.</summary>
    private bool See(FaceTracker tracker)
    {
        var isNew = false;
        if (_seeing is { IsCompleted: true } seen)
        {
            _seeing = null;
            isNew = seen.Result is not null;
            _seen = seen.Result ?? _seen;
        }
        if (_seeing is null && _webcam.Count != _seenPictures)
        {
            (_seenPictures, _lastPicture) = (_webcam.Count, Clock.Time);
            _picture.Take(_webcam.Width, _webcam.Height, _webcam.Pixels);
            _seeing = Task.Run(() => tracker.See(_picture));
        }
        return isNew;
    }

    /// <summary>The face looks where the mouse is. High up it smiles, far below it is sad, and a pressed button opens its mouth.</summary>
    private FaceLook ByMouse()
    {
        var way = _input.Hover.Y < Buttons ? Vector2.Zero : Vector2.Clamp((_input.Hover - Middle) / Reach, -Vector2.One, Vector2.One);
        var smile = Math.Clamp(0.45f + 1.3f * way.Y, -1, 1);
        return new FaceLook
        {
            Turn = -15 * way.X, Nod = -12 * way.Y, Tilt = -6 * way.X, Gaze = new Vector2(-26 * way.X, 20 * way.Y),
            SmileLeft = smile, SmileRight = smile, JawOpen = _isHeld ? 1 : 0,
            BrowLeft = Math.Max(0, way.Y), BrowRight = Math.Max(0, way.Y),
        };
    }
}
