using System.Numerics;

namespace Nubbix.Game.Vivarok.View;

/// <summary>Moves its node with the midpoint of two other nodes, and rotates it with the line between them.</summary>
public sealed class TwoPointsAdjuster(Node first, Node second, Vector3 planeNormal) : Component
{
    private Vector3 _initialPosition, _initialFirst, _initialSecond;
    private Quaternion _initialRotation;

    protected override void OnWake() =>
        (_initialPosition, _initialRotation, _initialFirst, _initialSecond) = (Node.Position, Node.Rotation, first.Position, second.Position);

    protected override void OnLateUpdate()
    {
        Node.Position = _initialPosition + (first.Position - _initialFirst + (second.Position - _initialSecond)) / 2;
        Node.Rotation = _initialRotation * Quaternion.CreateFromAxisAngle(planeNormal, Angle(_initialSecond - _initialFirst, second.Position - first.Position));
    }

    private float Angle(Vector3 from, Vector3 to) =>
        MathF.Atan2(Vector3.Dot(Vector3.Cross(from, to), planeNormal), Vector3.Dot(from, to));
}
