using System.Numerics;
using Nubbix.Game.Mechanics.SoftBody;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.FaceTracking;

/// <summary>
/// Transfers the player's expression to the pet. It derives smoothed blend shape weights from face landmarks, and rotates its node, which contains the pet, with
/// the player's head.
/// </summary>
public sealed class FaceSync : Component
{
    private const float LerpSpeed = 25, EyeLerpSpeed = 25, FaceLerpSpeed = 25;

    /// <summary>Maximum head rotation per axis in degrees, so that the face stays visible.</summary>
    private const float MaxTurn = 15;

    /// <summary>Seconds without a tracked face after which the pet returns to its idle look.</summary>
    private const float TimeoutSeconds = 1.5f;

    private readonly Dictionary<Layers, float> _targets = Enum.GetValues<Layers>().ToDictionary(layer => layer, _ => 0f);
    private readonly Dictionary<Layers, float> _weights = Enum.GetValues<Layers>().ToDictionary(layer => layer, _ => 0f);
    private Quaternion _face = Quaternion.Identity, _leftEye = Quaternion.Identity, _rightEye = Quaternion.Identity;
    private Quaternion _leftEyeNow = Quaternion.Identity, _rightEyeNow = Quaternion.Identity;
    private bool _trackMode = true;
    private double _secondsWithoutFace;
    private float _presence;
    private Spring _feelers = new(quickness: 0, swingsPerSecond: 2, damping: 0.2f);
    private Vector3 _feelersNow;

    public FaceSync() => Clip = new AnimationClip<Dial>("Mirror", 1, (pose, _) => MirroredFace.Pose(pose, _weights, _leftEyeNow, _feelersNow, _presence)) { Loops = true };

    /// <summary>The animation clip that the pet must play to show the tracked expression.</summary>
    public AnimationClip<Dial> Clip { get; }

    /// <summary>True while a face is being tracked.</summary>
    public bool IsSeen => _secondsWithoutFace < TimeoutSeconds;

    /// <summary>Turns live tracking on or off. While it is off, only SetCoefficients changes the face.</summary>
    public void SetTrackMode(bool isEnabled) => _trackMode = isEnabled;

    /// <summary>Restarts the timeout after which no face counts as tracked, for example while the camera is starting.</summary>
    public void ExpectFace() => _secondsWithoutFace = 0;

    /// <summary>Takes a new set of landmarks: 468 for the skin, then five per iris, each starting with its centre. Without irises the gaze stays as it is; without any landmarks, nothing changes.</summary>
    public void LandmarksUpdate(ReadOnlySpan<Vector3> points)
    {
        if (!_trackMode || points.IsEmpty)
            return;
        ExpectFace();
        MeasureHeadPose(points);
        Measure(points);
        if (points.Length > FaceMask.LeftIris)
            _leftEye = Gaze(points[FaceMask.LeftIris], (points[145] + points[153] + points[158] + points[159]) / 4);
        if (points.Length > FaceMask.RightIris)
            _rightEye = Gaze(points[FaceMask.RightIris], (points[374] + points[380] + points[385] + points[386]) / 4);
    }

    public RecordedFrameInfo Snapshot() => new(new Dictionary<Layers, float>(_weights), Node.Rotation, _leftEyeNow, _rightEyeNow) { Feelers = _feelersNow, Presence = _presence };

    /// <summary>Applies a recorded frame immediately, without smoothing.</summary>
    public void SetCoefficients(RecordedFrameInfo states)
    {
        foreach (var (layer, weight) in states.BlendShapes)
            (_targets[layer], _weights[layer]) = (weight, weight);
        (_leftEyeNow, _rightEyeNow, Node.Rotation) = (states.LeftEyeRotation, states.RightEyeRotation, states.FaceRotation);
        (_feelersNow, _presence) = (states.Feelers, states.Presence);
    }

    protected override void OnUpdate()
    {
        if (!_trackMode)
            return;
        _secondsWithoutFace += Clock.Delta;
        _presence = float.Lerp(_presence, IsSeen ? 1 : 0, Share(FaceLerpSpeed / 4));
        foreach (var (layer, target) in _targets)
            _weights[layer] = float.Lerp(_weights[layer], target, Share(LerpSpeed));
        _leftEyeNow = Quaternion.Slerp(_leftEyeNow, _leftEye, Share(EyeLerpSpeed));
        _rightEyeNow = Quaternion.Slerp(_rightEyeNow, _rightEye, Share(EyeLerpSpeed));
        var top = Vector3.Transform(Vector3.UnitY, Node.Rotation);
        Node.Rotation = Quaternion.Slerp(Node.Rotation, IsSeen ? _face : Quaternion.Identity, Share(IsSeen ? FaceLerpSpeed : FaceLerpSpeed / 4));
        // the feelers lag behind head movement on a spring
        _feelers.Push(top - Vector3.Transform(Vector3.UnitY, Node.Rotation));
        _feelers.Swing(Clock.Delta);
        _feelersNow = _feelers.Value;

        float Share(float speed) => Math.Min(1, Clock.Delta * speed);
    }

    /// <summary>Computes the head rotation. The facing direction runs from the midpoint between the ears to the nose.</summary>
    private void MeasureHeadPose(ReadOnlySpan<Vector3> points)
    {
        var way = Vector3.Normalize((points[93] + points[323]) / 2 - points[164]);
        var (pitch, yaw) = (-MathF.Asin(way.Y), MathF.Atan2(-way.X, way.Z));
        var up = points[9] - points[6];
        // image coordinates have y pointing down
        var roll = MathF.Atan2(-up.X, -up.Y);
        _face = Quaternion.CreateFromYawPitchRoll(Limit(yaw), Limit(pitch), Limit(roll));

        static float Limit(float angle) => Math.Clamp(angle, -float.DegreesToRadians(MaxTurn), float.DegreesToRadians(MaxTurn));
    }

    private void Measure(ReadOnlySpan<Vector3> points)
    {
        // measure along the face's own up axis, independent of head rotation
        var up = Vector3.Normalize(points[9] - points[6]);
        Corner(Layers.MouthSmileLeft, Layers.MouthFrownLeft, Vector3.Dot(points[61] - points[15], up) * 60);
        Corner(Layers.MouthSmileRight, Layers.MouthFrownRight, Vector3.Dot(points[291] - points[15], up) * 60);

        _targets[Layers.EyeClosedLeft] = Lid(Apart(points, 158, 145) + Apart(points, 159, 144) + Apart(points, 160, 163)) + 0.5f;
        _targets[Layers.EyeClosedRight] = Lid(Apart(points, 387, 373) + Apart(points, 386, 374) + Apart(points, 380, 385)) + 0.15f;
        _targets[Layers.BrowsDownRight] = (Apart(points, 55, 193) - 0.025f) * 80;
        _targets[Layers.BrowsDownLeft] = (Apart(points, 285, 417) - 0.025f) * 80;
        _targets[Layers.BrowsUpRight] = (Apart(points, 70, 124) - 0.019f) * 100;
        _targets[Layers.BrowsUpLeft] = (Apart(points, 300, 353) - 0.019f) * 100;
        _targets[Layers.BrowsUp] = (Apart(points, 9, 6) - 0.05f) * 9;
        _targets[Layers.JawOpen] = (Apart(points, 13, 14) - 0.005f) * 7.14f;

        static float Lid(float openings) => (openings * 0.34f - 0.015f) * -70;
        static float Apart(ReadOnlySpan<Vector3> points, int a, int b) => Vector3.Distance(points[a], points[b]);
    }

    /// <summary>Sets the smile and frown weights for one mouth corner. During a frown, the smile weight keeps its last value.</summary>
    private void Corner(Layers smile, Layers frown, float height)
    {
        _targets[frown] = height > -0.2f ? 0 : -0.7f * height - 0.1f;
        if (height > -0.2f)
            _targets[smile] = height;
    }

    private static Quaternion Gaze(Vector3 iris, Vector3 eye)
    {
        var way = Vector3.Normalize(eye - iris + new Vector3(0, 0, FaceMask.EyeDepth));
        return Quaternion.CreateFromYawPitchRoll(MathF.Atan2(-way.X, way.Z), -MathF.Asin(way.Y), 0);
    }
}
