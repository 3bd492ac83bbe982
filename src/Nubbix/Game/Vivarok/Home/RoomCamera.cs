namespace Nubbix.Game.Vivarok.Home;

/// <summary>Matches the room's perspective camera to its orthographic parent, so that both frame the same area at the pet's depth.</summary>
public sealed class RoomCamera : Component
{
    protected override void OnLateUpdate()
    {
        var flat = Node.Parent!.Get<Camera>()!;
        Node.Get<Camera>()!.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(flat.Size / Node.WorldPosition.Z));
    }
}
