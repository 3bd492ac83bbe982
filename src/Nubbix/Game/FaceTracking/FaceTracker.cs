using System.Numerics;
using Nubbix.Game.FaceTracking.Networks;

namespace Nubbix.Game.FaceTracking;

/// <summary>Follows one face from picture to picture, and tells what it does. It learns first how the player looks when he does nothing.</summary>
public sealed class FaceTracker(FaceNetwork network)
{
    /// <summary>Pictures until it is checked that the points still lie on a face.</summary>
    private const int Patience = 15;

    /// <summary>How sure the network has to be of a new face. Of one that it follows already it may doubt.</summary>
    private const float Sure = 0.4f, StillSure = 0.2f;

    /// <summary>Pictures from which the resting face is learnt.</summary>
    private const int Lesson = 15;

    /// <summary>How far a measure goes with a whole smile and so on. The network answers a third of what the face does.</summary>
    private const float Smile = 0.07f, Jaw = 0.4f, Brow = 0.08f;

    /// <summary>In degrees: whoever looks less aside looks straight ahead.</summary>
    private const float Straight = 4, FurthestGaze = 30;

    /// <summary>Heads and eyes go on as they move. A smile stops where it is, and would turn into a frown if more of it were awaited.</summary>
    private const float Inertia = 0.07f;

    private static readonly string Folder = Path.Combine(ContentFolder.Find(), "face");

    private readonly Vector2[] _points = new Vector2[68];
    private readonly Eye _left = new(36), _right = new(42);
    private readonly Gaze _gaze = new();
    private readonly Steady _turn = new(3.5f, Inertia), _nod = new(4.5f, Inertia), _tilt = new(2.3f, Inertia), _aside = new(5, Inertia);
    private readonly Steady _smileLeft = new(0.35f), _smileRight = new(0.35f), _browLeft = new(0.35f), _browRight = new(0.35f);
    private Square? _place;
    private Face _rest;
    private float _restingGaze;
    private int _age, _learnt;

    /// <summary>False where the game was built without the networks, which come as a package.</summary>
    public static bool IsThere => File.Exists(Path.Combine(Folder, "LICENSE"));

    public static FaceTracker? Create() => IsThere ? new FaceTracker(new FaceNetwork(Folder)) : null;

    /// <summary>Null while there is no face.</summary>
    public FaceLook? See(Picture picture)
    {
        if (_place is null || ++_age > Patience)
            Search(picture);
        if (_place is not { } place)
            return null;
        network.FindPoints(picture, place, _points);
        _place = Around(_points);

        var face = Face.From(_points);
        var (lidLeft, lidRight) = (_left.Look(picture, _points), _right.Look(picture, _points));
        var gaze = _gaze.Find(_left, _right);
        if (_learnt < Lesson)
        {
            _rest = (_rest * _learnt + face) * (1f / (_learnt + 1));
            // however he holds his head, he looks at the screen
            _restingGaze = (_restingGaze * _learnt + gaze + face.Turn) / ++_learnt;
        }
        gaze = _aside.Follow(gaze - _restingGaze);
        var move = face - _rest;
        return new FaceLook
        {
            // how the head is held in the room counts, and not how it was held at first; a camera above the screen sees every face nod
            Turn = _turn.Follow(face.Turn), Nod = _nod.Follow(move.Nod), Tilt = _tilt.Follow(face.Tilt),
            Gaze = new Vector2(MathF.CopySign(Math.Clamp(MathF.Abs(gaze) - Straight, 0, FurthestGaze), gaze), 0),
            SmileLeft = _smileLeft.Follow(Part(move.SmileLeft / Smile)), SmileRight = _smileRight.Follow(Part(move.SmileRight / Smile)),
            JawOpen = Math.Max(0, Part(move.Jaw / Jaw)),
            BrowLeft = _browLeft.Follow(Part(move.BrowLeft / Brow)), BrowRight = _browRight.Follow(Part(move.BrowRight / Brow)),
            LidLeft = lidLeft, LidRight = lidRight,
        };

        static float Part(float value) => Math.Clamp(value, -1, 1);
    }

    private void Search(Picture picture)
    {
        var (face, sureness) = network.FindFace(picture);
        _age = 0;
        if (sureness < (_place is null ? Sure : StillSure))
        {
            _place = null;
            return;
        }
        var isSame = _place is { } old && Vector2.Distance(old.Middle, face.Middle) < old.Size / 2;
        // the first points only tell where to look well; a head that was flung about may have lost its old ones
        network.FindPoints(picture, face, _points);
        _place = Around(_points);
        if (isSame)
            return;
        // somebody new
        (_learnt, _rest, _restingGaze) = (0, default, 0);
        _left.Forget();
        _right.Forget();
    }

    /// <summary>Where the next picture's face will be: the square around the points, turned as the head is.</summary>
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
