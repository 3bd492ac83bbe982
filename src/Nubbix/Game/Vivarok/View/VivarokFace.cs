using System.Numerics;
using Nubbix.Game.Mechanics.SoftBody;
using Nubbix.Game.Vivarok.Clips;

namespace Nubbix.Game.Vivarok.View;

/// <summary>Poses the separate face parts on the skin: eyes, lids, brows, jaws and tongue.</summary>
public sealed class VivarokFace
{
    private readonly Eye _left;
    private readonly Eye _right;
    private readonly UpdateableMeshKeyPoint[] _mouth;
    private readonly UpdateableMeshKeyPoint _tongue;
    private readonly MeshRenderer _tongueShape;
    private readonly float _eyesAtRest;

    public VivarokFace(VivarokSkin skin, Node model)
    {
        _left = new Eye(skin, model, "Left", 1);
        _right = new Eye(skin, model, "Right", -1);
        _eyesAtRest = Eye.Between(_left, _right);
        _mouth = [On("TopJaw"), On("BottomJaw")];
        _tongue = On("Tongue");
        _tongueShape = _tongue.Container.Get<MeshRenderer>()!;

        UpdateableMeshKeyPoint On(string name) => new(skin, model.Find(name)!, 0.4f);
    }

    public void Apply(Pose<Dial> pose, UpdateableMesh body)
    {
        _left.Apply(pose, pose[Dial.LeftLid] + _left.Pressed(body), pose[Dial.LeftBrow]);
        _right.Apply(pose, pose[Dial.RightLid] + _right.Pressed(body), pose[Dial.RightBrow]);

        // narrow the eyes when they are pushed together, so that they don't overlap
        var width = Math.Clamp(Eye.Between(_left, _right) / _eyesAtRest, 0.75f, 1);
        _left.Squeeze(width);
        _right.Squeeze(width);

        // flatten jaws and tongue as the mouth closes, so that they don't show between the lips
        var room = Math.Max(0.001f, 1 - Motion.Ramp(pose[Dial.MouthClosed], 0.2f, 0.85f));
        foreach (var part in _mouth)
        {
            part.Follow();
            part.Container.Scale = new Vector3(1, room, room);
        }
        _tongue.Follow();
        _tongue.Container.Scale = new Vector3(1, room, room);
        _tongueShape.Weights[0] = pose[Dial.Tongue];
    }

    private static Quaternion Turn(Vector3 axis, float degrees) => Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(degrees));

    private sealed class Eye(VivarokSkin skin, Node model, string side, int sign)
    {
        private const float Radius = 0.8f, IrisRadius = 0.5f;
        private const float MaxLookDegrees = 30, UpperLidDegrees = 83, LowerLidDegrees = 50, HiddenLowerLid = 8;
        private static readonly Vector3 AboveLid = new(0, -0.6f, 0.35f);

        private readonly UpdateableMeshKeyPoint _ball = new(skin, model.Find($"{side}Eye")!, 0.9f);
        private readonly UpdateableMeshKeyPoint _upperLid = new(skin, model.Find($"{side}UpperLid")!, 0.9f);
        private readonly UpdateableMeshKeyPoint _lowerLid = new(skin, model.Find($"{side}LowerLid")!, 0.9f);
        private readonly UpdateableMeshKeyPoint _brow = new(skin, model.Find($"{side}Brow")!, 0.6f);
        private readonly Vector3 _browFromBall = model.Find($"{side}Brow")!.Position - model.Find($"{side}Eye")!.Position;
        private readonly Node _lashes = model.Find($"{side}Lashes")!;
        private readonly Node _iris = model.Find($"{side}Iris")!;

        public void Apply(Pose<Dial> pose, float lid, float brow)
        {
            // the pet's left is the screen's right, which is the world's -x
            var aside = Math.Clamp(pose[Dial.LookX] - sign * pose[Dial.Squint], -1, 1);
            var up = Math.Clamp(pose[Dial.LookY], -1, 1);
            _ball.Follow();
            _iris.Rotation = Turn(Vector3.UnitY, -aside * MaxLookDegrees) * Turn(Vector3.UnitX, -up * MaxLookDegrees * 0.8f);

            Widen(1 + 0.25f * pose[Dial.Pupils]);

            // the upper lid follows the eye's vertical direction a little
            var closed = Math.Clamp(pose[Dial.Lids] + lid, 0, 1);
            _upperLid.Follow(Turn(Vector3.UnitX, UpperLidDegrees * closed - 8 * up * (1 - closed)));
            var raisedLid = Math.Clamp(pose[Dial.LowerLids] + closed, 0, 1);
            _lowerLid.Follow(Turn(Vector3.UnitX, float.Lerp(HiddenLowerLid, -LowerLidDegrees, raisedLid)));
            // while not raised, the lower lid is shrunk into the eyeball; otherwise it would be visible inside the mouth when the player drags the mouth upwards
            _lowerLid.Container.Scale = new Vector3(float.Lerp(0.88f, 1, Motion.Ramp(raisedLid, 0, 0.12f)));

            // the lashes are visible only when the eye is shut
            _lashes.Scale = new Vector3(float.Lerp(0.9f, 1, Motion.Ramp(closed, 0.6f, 0.85f)));

            var raised = pose[Dial.Brows] + brow;
            _brow.Follow(Turn(Vector3.UnitZ, -sign * -24 * pose[Dial.BrowsWorried]));
            StayAtEye(_brow.Container);
            // a raised brow moves back along the forehead; a lowered one moves forwards to clear the eye
            _brow.Container.Position += new Vector3(0, 0.3f * raised, (raised > 0 ? -0.08f : -1.1f) * raised);
        }

        /// <summary>How far the lid closes (0 to 1) because the eye is being poked.</summary>
        public float Pressed(UpdateableMesh body)
        {
            var vertex = _ball.AttachedVertexIndex;
            return Motion.Ramp(body.OriginalVertices[vertex].Z - body.CurrentVertices[vertex].Z, 0.06f, 0.16f);
        }

        /// <summary>Distance between the two eyes in x and y only, as seen on screen.</summary>
        public static float Between(Eye a, Eye b)
        {
            var way = a._ball.Container.Position - b._ball.Container.Position;
            return new Vector2(way.X, way.Y).Length();
        }

        public void Squeeze(float width)
        {
            _ball.Container.Scale = _upperLid.Container.Scale = new Vector3(width, 1, 1);
            _lowerLid.Container.Scale *= new Vector3(width, 1, 1);
        }

        /// <summary>Keeps the brow just above the lid when the eye is pulled away from the forehead.</summary>
        private void StayAtEye(Node brow)
        {
            var usual = _ball.Container.Position + _browFromBall;
            var away = brow.Position - usual;
            brow.Position = usual + Vector3.Lerp(away, AboveLid, Motion.Ramp(away.Length(), 0.3f, 0.8f));
        }

        /// <summary>Scales the iris, a cap on the eyeball. A wider cap must be more curved and lie deeper, or its rim would poke through the lids.</summary>
        private void Widen(float size)
        {
            var roundness = (Radius - Depth(IrisRadius * size)) / (Radius - Depth(IrisRadius));
            _iris.Scale = new Vector3(size, size, roundness);
            _iris.Position = Vector3.Transform(new Vector3(0, 0, Radius * (1 - roundness)), _iris.Rotation);

            static float Depth(float aside) => MathF.Sqrt(Radius * Radius - aside * aside);
        }
    }
}
