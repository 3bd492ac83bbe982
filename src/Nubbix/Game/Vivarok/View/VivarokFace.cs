using System.Numerics;
using Nubbix.Game.Mechanics.SoftBody;
using Nubbix.Game.Vivarok.Clips;

namespace Nubbix.Game.Vivarok.View;

/// <summary>The parts that sit on the skin: eyes with lids and brows, jaws and tongue.</summary>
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

        // eyes that are pressed together get narrower, and so stay two
        var width = Math.Clamp(Eye.Between(_left, _right) / _eyesAtRest, 0.75f, 1);
        _left.Squeeze(width);
        _right.Squeeze(width);

        // closed lips leave no room behind them, and nothing may glint through the line between them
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
        private const float FurthestLook = 30, UpperLidWay = 83, LowerLidWay = 50, HiddenLowerLid = 8;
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
            _iris.Rotation = Turn(Vector3.UnitY, -aside * FurthestLook) * Turn(Vector3.UnitX, -up * FurthestLook * 0.8f);

            Widen(1 + 0.25f * pose[Dial.Pupils]);

            // lids follow the eye a little, as ours do
            var closed = Math.Clamp(pose[Dial.Lids] + lid, 0, 1);
            _upperLid.Follow(Turn(Vector3.UnitX, UpperLidWay * closed - 8 * up * (1 - closed)));
            var raisedLid = Math.Clamp(pose[Dial.LowerLids] + closed, 0, 1);
            _lowerLid.Follow(Turn(Vector3.UnitX, float.Lerp(HiddenLowerLid, -LowerLidWay, raisedLid)));
            // unused, it waits inside the eyeball, or it would hang into a mouth that somebody pulls up
            _lowerLid.Container.Scale = new Vector3(float.Lerp(0.88f, 1, Motion.Ramp(raisedLid, 0, 0.12f)));

            // lashes show in shut eyes only
            _lashes.Scale = new Vector3(float.Lerp(0.9f, 1, Motion.Ramp(closed, 0.6f, 0.85f)));

            var raised = pose[Dial.Brows] + brow;
            _brow.Follow(Turn(Vector3.UnitZ, -sign * -24 * pose[Dial.BrowsWorried]));
            StayAtEye(_brow.Container);
            // raised, it goes back with the forehead; lowered, it must pass before the eye
            _brow.Container.Position += new Vector3(0, 0.3f * raised, (raised > 0 ? -0.08f : -1.1f) * raised);
        }

        /// <summary>An eye shuts under a finger that pokes it.</summary>
        public float Pressed(UpdateableMesh body)
        {
            var vertex = _ball.AttachedVertexIndex;
            return Motion.Ramp(body.OriginalVertices[vertex].Z - body.CurrentVertices[vertex].Z, 0.06f, 0.16f);
        }

        /// <summary>As the player sees it.</summary>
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

        /// <summary>A brow sits on the forehead, but if its eye is pulled away from there it goes with the eye, close above the lid.</summary>
        private void StayAtEye(Node brow)
        {
            var usual = _ball.Container.Position + _browFromBall;
            var away = brow.Position - usual;
            brow.Position = usual + Vector3.Lerp(away, AboveLid, Motion.Ramp(away.Length(), 0.3f, 0.8f));
        }

        /// <summary>The iris is a cap on the eyeball. A wider one must be rounder and lie deeper, or its rim would stand out through the lids.</summary>
        private void Widen(float size)
        {
            var roundness = (Radius - Depth(IrisRadius * size)) / (Radius - Depth(IrisRadius));
            _iris.Scale = new Vector3(size, size, roundness);
            _iris.Position = Vector3.Transform(new Vector3(0, 0, Radius * (1 - roundness)), _iris.Rotation);

            static float Depth(float aside) => MathF.Sqrt(Radius * Radius - aside * aside);
        }
    }
}
