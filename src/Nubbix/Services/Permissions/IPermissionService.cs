namespace Nubbix.Services.Permissions;

public enum PermissionType { Camera, Microphone }

/// <summary>What the game may perceive of the player. It belongs to this computer, not to the profile.</summary>
public interface IPermissionService
{
    /// <summary>The player has allowed it, and the computer doesn't refuse.</summary>
    bool GetPermissionStatus(PermissionType permissionType);

    /// <summary>The player says yes; then the computer may still refuse, or ask him once more. If it has no such device, he is told.</summary>
    Task<bool> TryGetPermission(PermissionType permissionType);

    /// <summary>The player wants it no more.</summary>
    void Withdraw(PermissionType permissionType);

    /// <summary>The player has turned it off in the settings, and isn't asked for it again.</summary>
    bool IsSwitchedOff(PermissionType permissionType);

    /// <summary>The computer itself refuses, and only its own settings can change that.</summary>
    bool IsShut(PermissionType permissionType);

    /// <summary>Leads there.</summary>
    void OpenSettings(PermissionType permissionType);
}
