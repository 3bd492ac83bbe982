using System.Numerics;
using Nubbix.Game.FaceTracking.Networks;

namespace Nubbix.Game.FaceTracking;

/// <summary>Tracks one face across camera frames and reports its pose and expression. It calibrates on the player's neutral face first.</summary>
public sealed class FaceTracker(FaceNetwork network)
{
    /// <summary>Frames between runs of the face detector, which check that the landmarks are still on a face.</summary>
    private const int DetectionInterval = 15;

    /// <summary>Detector confidence needed to accept a new face, and the lower one needed to keep a tracked face.</summary>
    private const float MinConfidence = 0.4f, KeepConfidence = 0.2f;

    /// <summary>Number of frames averaged to get the neutral face.</summary>
    private const int CalibrationFrames = 15;

    /// <summary>
    /// Change from the neutral face, in the length unit of Face, that counts as a full smile, open jaw or raised brow. The values are small because the network
    /// reports only about a third of the real movement.
    /// </summary>
    private const float Smile = 0.07f, Jaw = 0.4f, Brow = 0.08f;

    /// <summary>The gaze's dead zone and maximum, in degrees.</summary>
    private const float GazeDeadZone = 4, MaxGaze = 30;

    /// <summary>
    /// How much the head and gaze filters predict from velocity (see JitterFilter). Expressions aren't predicted: they stop abruptly, so the end of a smile would
    /// overshoot into a frown.
    /// </summary>
    private const float Inertia = 0.07f;

    private static readonly string Folder = Path.Combine(ContentFolder.Find(), "face");

    private readonly Vector2[] _points = new Vector2[68];
    private readonly Eye _left = new(36), _right = new(42);
    private readonly Gaze _gaze = new();
    private readonly JitterFilter _turn = new(3.5f, Inertia), _nod = new(4.5f, Inertia), _tilt = new(2.3f, Inertia), _aside = new(5, Inertia);
    private readonly JitterFilter _smileLeft = new(0.35f), _smileRight = new(0.35f), _browLeft = new(0.35f), _browRight = new(0.35f);
    private Square? _place;
    private Face _rest;
    private float _restingGaze;
    private int _age, _calibratedFrames;

    /// <summary>False if the game was built without the library that contains the trained neural networks.</summary>
    public static bool IsThere => File.Exists(Path.Combine(Folder, "LICENSE"));

    public static FaceTracker? Create() => IsThere ? new FaceTracker(new FaceNetwork(Folder)) : null;

    /// <summary>Processes one frame. Returns null if there is no face.</summary>
    public FaceLook? See(Picture picture)
    {
        if (_place is null || ++_age > DetectionInterval)
            Search(picture);
        if (_place is not { } place)
            return null;
        network.FindPoints(picture, place, _points);
        _place = Around(_points);

        var face = Face.From(_points);
        var (lidLeft, lidRight) = (_left.Look(picture, _points), _right.Look(picture, _points));
        var gaze = _gaze.Find(_left, _right);
        if (_calibratedFrames < CalibrationFrames)
        {
            _rest = (_rest * _calibratedFrames + face) * (1f / (_calibratedFrames + 1));
            // calibration assumes that the player looks at the screen; the gaze is relative to the head, so add the head's yaw to get the neutral gaze
            _restingGaze = (_restingGaze * _calibratedFrames + gaze + face.Turn) / ++_calibratedFrames;
        }
        gaze = _aside.Follow(gaze - _restingGaze);
        var move = face - _rest;
        return new FaceLook
        {
            // yaw and roll are absolute; pitch is relative to the neutral pose, because a camera above the screen sees every face tilted
            Turn = _turn.Follow(face.Turn), Nod = _nod.Follow(move.Nod), Tilt = _tilt.Follow(face.Tilt),
            Gaze = new Vector2(MathF.CopySign(Math.Clamp(MathF.Abs(gaze) - GazeDeadZone, 0, MaxGaze), gaze), 0),
            SmileLeft = _smileLeft.Follow(Part(move.SmileLeft / Smile)), SmileRight = _smileRight.Follow(Part(move.SmileRight / Smile)),
            JawOpen = Math.Max(0, Part(move.Jaw / Jaw)),
            BrowLeft = _browLeft.Follow(Part(move.BrowLeft / Brow)), BrowRight = _browRight.Follow(Part(move.BrowRight / Brow)),
            LidLeft = lidLeft, LidRight = lidRight,
        };

        static float Part(float value) => Math.Clamp(value, -1, 1);
    }

    private void Search(Picture picture)
    {
        var (face, confidence) = network.FindFace(picture);
        _age = 0;
        if (confidence < (_place is null ? MinConfidence : KeepConfidence))
        {
            _place = null;
            return;
        }
        var isSame = _place is { } old && Vector2.Distance(old.Middle, face.Middle) < old.Size / 2;
        // find the landmarks in the detector's box, only to get a better crop: after fast movement, the previous frame's crop may miss the face
        network.FindPoints(picture, face, _points);
        _place = Around(_points);
        if (isSame)
            return;
        // a new face: calibrate again
        (_calibratedFrames, _rest, _restingGaze) = (0, default, 0);
        _left.Forget();
        _right.Forget();
    }

    /// <summary>Returns the crop for the next frame: a square around the landmarks, rotated with the head.</summary>
    private static Square Around(ReadOnlySpan<Vector2> points)
    {
        var across = Vector2.Normalize(points[45] + points[42] - points[36] - points[39]);
        var down = new Vector2(-across.Y, across.X);
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var point in points)
        {
            var place = new Vector2(Vector2.Dot(point, across), Vector2.Dot(point, down));
            (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
        }
        var middle = (low + high) / 2;
        return new Square(across * middle.X + down * middle.Y, Math.Max(high.X - low.X, high.Y - low.Y) * 1.2f, MathF.Atan2(across.Y, across.X));
    }
}
