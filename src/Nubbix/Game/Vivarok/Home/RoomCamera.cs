namespace Nubbix.Game.Vivarok.Home;

/// <summary>Shows the room behind the pet in perspective. Where the pet stands, it sees exactly what the flat camera above it sees.</summary>
public sealed class RoomCamera : Component
{
    protected override void OnLateUpdate()
    {
        var flat = Node.Parent!.Get<Camera>()!;
        Node.Get<Camera>()!.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(flat.Size / Node.WorldPosition.Z));
    }
}
