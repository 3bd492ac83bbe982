namespace Nubbix.Services.Permissions;

public enum PermissionType { Camera, Microphone }

/// <summary>Camera and microphone permissions. They are stored per computer, not in the profile.</summary>
public interface IPermissionService
{
    /// <summary>True if the player has allowed the device and the system doesn't deny access.</summary>
    bool GetPermissionStatus(PermissionType permissionType);

    /// <summary>Records the player's consent and opens the device; the system may still prompt or deny. Shows an alert if the device is missing or can't be opened.</summary>
    Task<bool> TryGetPermission(PermissionType permissionType);

    /// <summary>Revokes the player's consent.</summary>
    void Withdraw(PermissionType permissionType);

    /// <summary>True if the player turned the device off in the game's settings and must not be asked again.</summary>
    bool IsSwitchedOff(PermissionType permissionType);

    /// <summary>True if the operating system denies access, which only its settings can change.</summary>
    bool IsBlockedBySystem(PermissionType permissionType);

    /// <summary>Opens the operating system's privacy settings for the device.</summary>
    void OpenSettings(PermissionType permissionType);
}
