using System.Numerics;
using Nubbix.Game.Mechanics.SoftBody;

namespace Nubbix.Game.Mechanics.Squishing;

/// <summary>Leans the whole body towards the patch of skin being pulled; if there are several, towards the one grabbed first.</summary>
public sealed class VerticesPinnerRotatable(RotatorSettings settings, UpdateableMesh updateableMesh, SquishableMeshUpdater updater, Clock clock)
    : VerticesPinner(updater), IInitializable, ILateTickable, IDisposable
{
    private const int NoGroup = -1;
    private const float MaxYaw = 8;

    /// <summary>Maximum pitch in degrees, small enough to keep the soles on the floor.</summary>
    private const float MaxPitch = 6;

    private Node _rotationNode = null!;
    private Vector3 _forward, _up, _right;
    private int _targetGroupId = NoGroup;
    private float _originalUpAxisDiff;
    private float _originalRightAxisDiff;
    private Quaternion _targetRotation = Quaternion.Identity;

    public void Initialize()
    {
        _rotationNode = updateableMesh.Node.Parent!.Parent!;
        _forward = Vector3.Transform(Vector3.UnitZ, _rotationNode.WorldRotation);
        _up = Vector3.Transform(Vector3.UnitY, _rotationNode.WorldRotation);
        _right = Vector3.Transform(Vector3.UnitX, _rotationNode.WorldRotation);
    }

    public override int PinGroup(IReadOnlyList<int> vertices, Vector3 offset)
    {
        var id = base.PinGroup(vertices, offset);
        if (_targetGroupId == NoGroup)
        {
            _targetGroupId = id;
            var faces = Vector3.TransformNormal(updateableMesh.Data.Facing[vertices[0]], updateableMesh.Node.World);
            _originalUpAxisDiff = Vector3.Dot(faces, _up);
            _originalRightAxisDiff = Vector3.Dot(faces, _right);
        }
        return id;
    }

    public override void UpdateGroupOffset(int groupId, Vector3 offset)
    {
        if (groupId == _targetGroupId && offset != Vector3.Zero)
            _targetRotation = Lean(Vector3.Normalize(offset));
        // keep the soft body simulation running, which stops some time after another pointer has released the skin
        updateableMesh.StartUpdateMesh();
        base.UpdateGroupOffset(groupId, offset);
    }

    public override void UnpinGroup(int groupId)
    {
        if (groupId == _targetGroupId)
        {
            _targetGroupId = NoGroup;
            _targetRotation = Quaternion.Identity;
        }
        base.UnpinGroup(groupId);
    }

    public void LateTick()
    {
        var current = _rotationNode.WorldRotation;
        if (current == _targetRotation)
            return;
        var speed = current.IsIdentity ? settings.RotationRecoverySpeed : settings.RotationSpeed;
        _rotationNode.WorldRotation = Quaternion.Slerp(current, _targetRotation, Math.Min(1, speed * clock.Delta));
    }

    public void Dispose() => _rotationNode.WorldRotation = Quaternion.Identity;

    private Quaternion Lean(Vector3 direction)
    {
        var towards = _forward * (MathF.Abs(Vector3.Dot(direction, _forward)) * settings.RotationSpringForce)
            + AlongAxis(direction, _up, _originalUpAxisDiff) + AlongAxis(direction, _right, _originalRightAxisDiff);
        if (towards == Vector3.Zero)
            return Quaternion.Identity;

        towards = Vector3.Normalize(towards);
        var pitch = float.RadiansToDegrees(-MathF.Asin(Vector3.Dot(towards, _up)));
        var yaw = float.RadiansToDegrees(MathF.Atan2(Vector3.Dot(towards, _right), Vector3.Dot(towards, _forward)));
        return Quaternion.CreateFromYawPitchRoll(Limited(yaw, MaxYaw), Limited(pitch, MaxPitch), 0);
    }

    /// <summary>
    /// The part of a pull along one axis that leans the body. It is zero unless the grabbed patch faces along that axis and is pulled the opposite way, across the
    /// body.
    /// </summary>
    private Vector3 AlongAxis(Vector3 direction, Vector3 axis, float faces)
    {
        var pull = Vector3.Dot(direction, axis);
        return MathF.Abs(faces) > settings.AxisOffsetThreshold && pull >= 0 != faces >= 0 ? axis * pull : Vector3.Zero;
    }

    private static float Limited(float degrees, float most) => float.DegreesToRadians(Math.Clamp(degrees, -most, most));
}
