using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// A thing that falls, rolls and rests on others, and moves its node so. Whoever moves the node himself takes the body along.
/// It keeps the size that its node has when it appears.
/// </summary>
public class Body(Form form) : Collider(form)
{
    /// <summary>Radians per second. What turns faster only flickers.</summary>
    private const float FastestSpin = 7;

    [Inject] private readonly Bodies _bodies = null!;

    private RigidBody? _solid;
    private bool _isHeld;
    private Stand _last;
    private Stand _next;
    private Stand _shown;
    private Stand _seen;

    /// <summary>Others rest on it or bump into it, but it stays where its node is: a floor, or a thing in the player's hand.</summary>
    public bool IsHeld
    {
        get => _isHeld;
        set
        {
            _isHeld = value;
            _solid?.MotionType = value ? MotionType.Static : MotionType.Dynamic;
        }
    }

    /// <summary>Others fly through what isn't.</summary>
    public bool IsSolid { get; init; } = true;

    /// <summary>A fence for the things of this layer only: all others fly through it.</summary>
    public string? Holds { get; init; }

    public float Mass { get; init; } = 1;

    /// <summary>The part of its speed, and of its turning, that it loses each second.</summary>
    public float Drag { get; set; }
    public float AngularDrag { get; set; } = 0.5f;

    /// <summary>Units per second. What is held or hidden has none and takes none.</summary>
    public Vector3 Velocity
    {
        get => Free?.Velocity.ToVector() ?? default;
        set => Free?.Velocity = value.ToJitter();
    }

    /// <summary>Radians per second about each axis.</summary>
    public Vector3 AngularVelocity
    {
        get => Free?.AngularVelocity.ToVector() ?? default;
        set => Free?.AngularVelocity = value.ToJitter();
    }

    /// <summary>Changes its speed at once, the less the heavier it is; away from its middle it turns it, too.</summary>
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
        Follow();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _bodies.Remove(this, _solid!);
        _solid = null;
    }

    /// <summary>Steps are rarer than pictures, so each picture shows it on its way between the last two.</summary>
    protected override void OnUpdate()
    {
        var now = new Stand(Vector3.Lerp(_last.Place, _next.Place, Clock.StepPart), Quaternion.Slerp(_last.Turn, _next.Turn, Clock.StepPart));
        if (_isHeld || now == _shown || Seen != _seen)
            return;
        Node.WorldRotation = now.Turn;
        Node.WorldPosition += now.Place - Seen.Place;
        (_shown, _seen) = (now, Seen);
    }

    internal void BeforeStep(float seconds)
    {
        if (Seen != _seen)
            Follow();
        _solid!.Damping = (Math.Min(1, Drag * seconds), Math.Min(1, AngularDrag * seconds));
        if (AngularVelocity.Length() > FastestSpin)
            AngularVelocity *= FastestSpin / AngularVelocity.Length();
    }

    internal void AfterStep() => (_last, _next) = (_next, new(_solid!.Position.ToVector(), _solid.Orientation.UnsafeAs<Quaternion>()));

    private void Follow()
    {
        _last = _next = _shown = _seen = Seen;
        _solid!.Position = _seen.Place.ToJitter();
        _solid.Orientation = JQuaternion.UnsafeFrom(_seen.Turn);
    }

    /// <summary>Where the node has the body's middle.</summary>
    private Stand Seen => new(Node.ToWorld(Form!.Centre), Node.WorldRotation);

    private readonly record struct Stand(Vector3 Place, Quaternion Turn);

    private sealed class Solid(PlacedForm form) : RigidBodyShape
    {
        public override void SupportMap(in JVector direction, out JVector result) => form.SupportMap(direction, out result);
        public override void GetCenter(out JVector point) => point = JVector.Zero;
    }
}
