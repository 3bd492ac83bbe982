using Nubbix.Utils.Persistent;

namespace Nubbix.Services.Permissions;

public sealed class PermissionService(Preferences preferences, Microphone microphone, Waits waits) : IPermissionService
{
    private readonly PersistentBoolDictionary _choices = new(preferences, "PERMISSIONS");
    private readonly Dictionary<PermissionType, bool> _isAllowed = [];

    public bool GetPermissionStatus(PermissionType permissionType) =>
        SenseBehind(permissionType) is not null && IsAllowed(permissionType) && !IsShut(permissionType);

    /// <summary>Whether the computer refuses shows only when the device is switched on.</summary>
    public async Task<bool> TryGetPermission(PermissionType permissionType)
    {
        if (SenseBehind(permissionType) is not { } sense)
            return false;
        Choose(permissionType, true);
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

    public void Withdraw(PermissionType permissionType) => Choose(permissionType, false);
    public bool HasChosen(PermissionType permissionType) => _choices.Has(permissionType.ToString());
    public bool IsShut(PermissionType permissionType) => SenseBehind(permissionType)?.State == SenseState.Refused;

    /// <summary>Asked in every frame.</summary>
    private bool IsAllowed(PermissionType type)
    {
        if (!_isAllowed.TryGetValue(type, out var isAllowed))
            _isAllowed[type] = isAllowed = _choices.Get(type.ToString(), false);
        return isAllowed;
    }

    private void Choose(PermissionType type, bool isAllowed)
    {
        _choices.Set(type.ToString(), isAllowed);
        _isAllowed[type] = isAllowed;
    }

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
