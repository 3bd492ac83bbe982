using System.Numerics;
using Nubbix.Game.FaceTracking.Networks;
using Nubbix.Services.Input;

namespace Nubbix.Game.FaceTracking;

/// <summary>Drives the pet's face from the player's face, or from the mouse if no camera is available. The arrow keys wink in both modes.</summary>
public sealed class FaceLeader(FaceSync face) : Component
{
    private const double WinkTime = 0.6;

    /// <summary>Seconds without a frame before falling back to the mouse. A camera that another program uses may report that it is on, yet send nothing.</summary>
    private const double CameraTimeoutSeconds = 3;

    /// <summary>Middle is the screen position of the pet's face; Reach is the mouse's distance from there that gives a full head turn. Both are in UI units.</summary>
    private static readonly Vector2 Middle = new(360, 720), Reach = new(330, 420);

    /// <summary>
    /// Height of the button area in UI units. A pointer there makes the pet look straight ahead; otherwise it would look down sadly whenever the player clicks
    /// to start or stop recording.
    /// </summary>
    private const float ButtonAreaHeight = 240;

    [Inject] private readonly Webcam _webcam = null!;
    [Inject] private readonly Input _input = null!;
    [Inject] private readonly IInputService _pointers = null!;

    private readonly FaceMask _mask = new();
    private readonly Picture _picture = new();
    private readonly FaceTracker? _tracker = FaceTracker.Create();
    private Task<FaceLook?>? _seeing;
    private FaceLook _seen;
    private int _seenPictures;
    private bool _isHeld, _hasPicture;
    private double _leftWink, _rightWink, _lastPicture;

    /// <summary>True if the camera drives the face, false if the mouse does. A camera that is still off counts, as it will be switched on within a few frames.</summary>
    public bool IsByCamera => _tracker is not null && _webcam is { IsUsed: true, State: not (SenseState.Missing or SenseState.Refused) } && Clock.Time - _lastPicture < CameraTimeoutSeconds;

    /// <summary>True from when the camera is switched on until its first frame arrives, at most for the timeout.</summary>
    public bool IsStarting => IsByCamera && !_hasPicture;

    /// <summary>True while the face tracker's neural networks are processing a camera frame.</summary>
    public bool IsBusy => _seeing is { IsCompleted: false };

    protected override void OnWake() => _pointers.Listen(_ => _isHeld = true, _ => { }, _ => _isHeld = false, Lifetime);

    protected override void OnEnable()
    {
        (_lastPicture, _seenPictures, _hasPicture) = (Clock.Time, _webcam.Count, false);
        if (_tracker is not null)
            _webcam.Use(this);
    }

    protected override void OnUpdate()
    {
        if (_input.Pressed.Contains(Key.Left))
            _rightWink = Clock.Time + WinkTime;
        if (_input.Pressed.Contains(Key.Right))
            _leftWink = Clock.Time + WinkTime;
        if (IsStarting)
            face.ExpectFace();
        var hasSeen = _tracker is not null && See(_tracker);
        if (!IsByCamera)
            Lead(ByMouse());
        else if (hasSeen)
            Lead(_seen);
    }

    /// <summary>Releases the camera and erases its last frame.</summary>
    protected override void OnDisable()
    {
        _webcam.Release(this);
        _webcam.Forget();
    }

    /// <summary>Applies a head pose and expression, plus the keyboard winks. The pet faces the player, so its right eye is on the screen's left.</summary>
    private void Lead(FaceLook look) => face.LandmarksUpdate(_mask.Draw(look with
    {
        LidLeft = Clock.Time < _leftWink ? 1 : look.LidLeft,
        LidRight = Clock.Time < _rightWink ? 1 : look.LidRight,
    }));

    /// <summary>Tracks one camera frame at a time on a background thread. Returns true if a frame with a face has just finished.</summary>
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
            (_seenPictures, _lastPicture, _hasPicture) = (_webcam.Count, Clock.Time, true);
            _picture.Take(_webcam.Width, _webcam.Height, _webcam.Pixels);
            _seeing = Task.Run(() => tracker.See(_picture));
        }
        return isNew;
    }

    /// <summary>
    /// Derives a FaceLook from the mouse: the face turns towards the pointer, smiles when the pointer is high, frowns when it is low, and opens its mouth while a
    /// button is held.
    /// </summary>
    private FaceLook ByMouse()
    {
        var way = _input.Hover.Y < ButtonAreaHeight ? Vector2.Zero : Vector2.Clamp((_input.Hover - Middle) / Reach, -Vector2.One, Vector2.One);
        var smile = Math.Clamp(0.45f + 1.3f * way.Y, -1, 1);
        return new FaceLook
        {
            Turn = -15 * way.X, Nod = -12 * way.Y, Tilt = -6 * way.X, Gaze = new Vector2(-26 * way.X, 20 * way.Y),
            SmileLeft = smile, SmileRight = smile, JawOpen = _isHeld ? 1 : 0,
            BrowLeft = Math.Max(0, way.Y), BrowRight = Math.Max(0, way.Y),
        };
    }
}
