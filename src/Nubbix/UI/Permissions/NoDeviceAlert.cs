/*
 * Chooses the texts of a message modal by device: For puts the permission type into the modal's
 * scope, and Template resolves it there to pick the microphone or camera keys.
 */
using Nubbix.Services.Permissions;

namespace Nubbix.UI;

/// <summary>Tells the player that no microphone or camera was found.</summary>
public sealed class NoDeviceAlert : DefaultModal
{
    public static Action<Container> For(PermissionType type) => scope => scope.Value(new Device(type));

    public static RectNode Template(Container scope)
    {
        var key = scope.Resolve<Device>().Type == PermissionType.Microphone ? "permission/no-microphone" : "permission/no-camera";
        return new NoDeviceAlert().BuildMessage(key, $"{key}-story", "permission/ok");
    }

    private sealed record Device(PermissionType Type);
}
