using Nubbix.Utils.Persistent;

namespace Nubbix.Services.Permissions;

public sealed class PermissionService(Preferences preferences, Microphone microphone, Waits waits) : IPermissionService
{
    private readonly PersistentBoolDictionary _isAllowed = new(preferences, "PERMISSIONS");

    public bool GetPermissionStatus(PermissionType permissionType) =>
        SenseBehind(permissionType) is not null && _isAllowed.Get(permissionType.ToString(), false) && !IsShut(permissionType);

    /// <summary>Whether the computer refuses shows only when the device is switched on.</summary>
    public async Task<bool> TryGetPermission(PermissionType permissionType)
    {
        if (SenseBehind(permissionType) is not { } sense)
            return false;
        _isAllowed.Set(permissionType.ToString(), true);
        sense.Use(this);
        try
        {
            await waits.Until(() => sense.State is not (SenseState.Off or SenseState.Starting));
        }
        finally
        {
            sense.LetGo(this);
        }
        return GetPermissionStatus(permissionType);
    }

    public void Withdraw(PermissionType permissionType) => _isAllowed.Set(permissionType.ToString(), false);
    public bool HasChosen(PermissionType permissionType) => _isAllowed.Has(permissionType.ToString());
    public bool IsShut(PermissionType permissionType) => SenseBehind(permissionType)?.State == SenseState.Refused;

    private Sense? SenseBehind(PermissionType type) => type switch
    {
        PermissionType.Microphone => microphone,
        _ => null,
    };
}

public static class PermissionServiceInstaller
{
    public static void Install(Container container)
    {
        container.Lazy<PermissionService>();
        container.AddScreen<PermissionRequestModal>(NavigatorId.RootModals, PermissionRequestModal.Template);
        container.AddTexts(
            ("permission/hear", "May Nubbix hear you?"), ("permission/hear-yes", "Yes, listen!"),
            ("permission/hear-story", "It says your words back to you, and music rests meanwhile. Your voice stays on this computer."),
            ("permission/see", "May Nubbix see you?"), ("permission/see-yes", "Yes, look!"),
            ("permission/see-story", "It makes the faces that you make. Your face stays on this computer."),
            ("permission/settings", "Open settings"));
    }
}
