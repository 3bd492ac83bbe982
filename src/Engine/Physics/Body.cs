using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// A rigid body that moves its node. Moving the node from code teleports the body. Its collision shape keeps the scale that the node had when the body was enabled.
/// </summary>
public class Body(Form form) : Collider(form)
{
    /// <summary>Maximum angular speed in radians per second. Faster rotation would look like flicker.</summary>
    private const float MaxAngularSpeed = 7;

    [Inject] private readonly Bodies _bodies = null!;

    private RigidBody? _solid;
    private bool _isHeld;
    private BodyPose _last;
    private BodyPose _next;
    private BodyPose _shown;
    private BodyPose _lastNodePose;

    /// <summary>If true, the body isn't simulated: others collide with it, but it moves only with its node. Used for floors and for objects that the player holds.</summary>
    public bool IsHeld
    {
        get => _isHeld;
        set
        {
            _isHeld = value;
            _solid?.MotionType = value ? MotionType.Static : MotionType.Dynamic;
        }
    }

    /// <summary>If false, other bodies pass through this one.</summary>
    public bool IsSolid { get; init; } = true;

    /// <summary>If set, this body collides only with bodies of the named layer. It can then act as a fence for those, while all other bodies pass through it.</summary>
    public string? Holds { get; init; }

    public float Mass
    {
        get;
        set
        {
            field = value;
            _solid?.SetMassInertia(value);
        }
    } = 1;

    /// <summary>Damping rate per second: after t seconds, the velocity is multiplied by about exp(-Drag * t). AngularDrag is the same for rotation.</summary>
    public float Drag { get; set; }
    public float AngularDrag { get; set; } = 0.5f;

    /// <summary>Velocity in world units per second. While IsHeld is true or the body is disabled, it is zero and can't be set.</summary>
    public Vector3 Velocity
    {
        get => Free?.Velocity.ToVector() ?? default;
        set => Free?.Velocity = value.ToJitter();
    }

    /// <summary>Angular velocity in radians per second about each axis.</summary>
    public Vector3 AngularVelocity
    {
        get => Free?.AngularVelocity.ToVector() ?? default;
        set => Free?.AngularVelocity = value.ToJitter();
    }

    /// <summary>Applies an impulse at a world position, by default the centre. An off-centre impulse also spins the body.</summary>
    public void Push(Vector3 impulse, Vector3? at = null) => Free?.ApplyImpulse(impulse.ToJitter(), at?.ToJitter() ?? Free.Position);

    private RigidBody? Free => _isHeld ? null : _solid;

    protected override void OnEnable()
    {
        base.OnEnable();
        _solid = _bodies.Add(this);
        var world = Node.World;
        var scale = new Vector3(
            Vector3.TransformNormal(Vector3.UnitX, world).Length(),
            Vector3.TransformNormal(Vector3.UnitY, world).Length(),
            Vector3.TransformNormal(Vector3.UnitZ, world).Length());
        _solid.AddShape(new Solid(new PlacedForm(Form! with { Centre = Vector3.Zero }, Matrix4x4.CreateScale(scale))));
        _solid.SetMassInertia(Mass);
        IsHeld = _isHeld;
        MoveToNode();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _bodies.Remove(this, _solid!);
        _solid = null;
    }

    /// <summary>Interpolates the node between the last two physics steps, as frames are more frequent than steps.</summary>
    protected override void OnUpdate()
    {
        var now = new BodyPose(Vector3.Lerp(_last.Place, _next.Place, Clock.StepPart), Quaternion.Slerp(_last.Turn, _next.Turn, Clock.StepPart));
        if (_isHeld || now == _shown || NodePose != _lastNodePose)
            return;
        Node.WorldRotation = now.Turn;
        Node.WorldPosition += now.Place - NodePose.Place;
        (_shown, _lastNodePose) = (now, NodePose);
    }

    internal void BeforeStep(float seconds)
    {
        if (NodePose != _lastNodePose)
            MoveToNode();
        _solid!.Damping = (Math.Min(1, Drag * seconds), Math.Min(1, AngularDrag * seconds));
        if (AngularVelocity.Length() > MaxAngularSpeed)
            AngularVelocity *= MaxAngularSpeed / AngularVelocity.Length();
    }

    internal void AfterStep() => (_last, _next) = (_next, new(_solid!.Position.ToVector(), _solid.Orientation.UnsafeAs<Quaternion>()));

    private void MoveToNode()
    {
        _last = _next = _shown = _lastNodePose = NodePose;
        _solid!.Position = _lastNodePose.Place.ToJitter();
        _solid.Orientation = JQuaternion.UnsafeFrom(_lastNodePose.Turn);
    }

    /// <summary>The world position and rotation of the body's centre, computed from the node's transform rather than by the simulation.</summary>
    private BodyPose NodePose => new(Node.ToWorld(Form!.Centre), Node.WorldRotation);

    private readonly record struct BodyPose(Vector3 Place, Quaternion Turn);

    private sealed class Solid(PlacedForm form) : RigidBodyShape
    {
        public override void SupportMap(in JVector direction, out JVector result) => form.SupportMap(direction, out result);
        public override void GetCenter(out JVector point) => point = JVector.Zero;
    }
}
