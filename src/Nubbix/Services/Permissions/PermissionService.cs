/*
 * Decides whether the game may use the camera or microphone from two things: the player's saved
 * choice and the state that the device reports. Initialize copies the saved choices to the
 * devices, and Choose later changes both together so that they agree. TryGetPermission records
 * consent and then opens the device to learn its state. The settings switches built by the
 * installer go through the same service, and lead to the system's settings if access is blocked
 * there.
 */
using Nubbix.UI.Debug;
using Nubbix.Utils.Persistent;

namespace Nubbix.Services.Permissions;

public sealed class PermissionService(
    Preferences preferences, Microphone microphone, Webcam webcam, [Inject(NavigatorId.RootAlerts)] QueueNavigator alerts, ILinks links, Waits waits) : IPermissionService, IInitializable
{
    /// <summary>
    /// Keyed by the enum member's name, such as "Camera", so renaming a member loses the saved
    /// choice.
    /// </summary>
    private readonly PersistentBoolDictionary _choices = new(preferences, "PERMISSIONS");

    public void Initialize()
    {
        // Without a saved choice, a device starts as not allowed. IsSwitchedOff reads the same
        // missing entry as true, so a player who never chose doesn't count as having refused.
        foreach (var type in Enum.GetValues<PermissionType>())
            DeviceFor(type)?.IsAllowed = _choices.Get(type.ToString(), false);
    }

    public bool GetPermissionStatus(PermissionType permissionType) =>
        DeviceFor(permissionType) is { IsAllowed: true, State: not SenseState.Refused };

    /// <summary>Opens the device briefly, as that is the only way to learn whether the system denies access.</summary>
    public async Task<bool> TryGetPermission(PermissionType permissionType)
    {
        if (DeviceFor(permissionType) is not { } sense)
            return false;
        // A device that is allowed but still off passes here, without being opened.
        if (GetPermissionStatus(permissionType))
            return true;
        // The choice is saved before the outcome is known, and stays saved if the device turns out
        // to be missing or refused.
        Choose(permissionType, true);
        sense.Use(this);
        try
        {
            // Off is waited out as well as Starting, because either means that the attempt has no
            // result yet.
            await waits.Until(() => sense.State is not (SenseState.Off or SenseState.Starting));
        }
        finally
        {
            sense.Release(this);
        }
        // A missing device always gets the alert. A refused one gets it only where there is no
        // settings page; on Windows and macOS the caller can check IsBlockedBySystem instead.
        if (sense.State is SenseState.Missing or SenseState.Refused && !IsBlockedBySystem(permissionType))
            alerts.Enqueue<NoDeviceAlert>(NoDeviceAlert.For(permissionType));
        return GetPermissionStatus(permissionType);
    }

    public void Withdraw(PermissionType permissionType) => Choose(permissionType, false);
    public bool IsSwitchedOff(PermissionType permissionType) => !_choices.Get(permissionType.ToString(), true);
    public bool IsBlockedBySystem(PermissionType permissionType) => DeviceFor(permissionType)?.State == SenseState.Refused && SettingsPage(permissionType) is not null;
    public void OpenSettings(PermissionType permissionType) => links.OpenSystemSettings(SettingsPage(permissionType) ?? "");

    private void Choose(PermissionType type, bool isAllowed)
    {
        _choices.Set(type.ToString(), isAllowed);
        DeviceFor(type)?.IsAllowed = isAllowed;
    }

    /// <summary>Returns the URL of the privacy settings on Windows and macOS. Null on other systems, where a refusal has other causes and the player can only retry.</summary>
    private static string? SettingsPage(PermissionType type) =>
        OperatingSystem.IsWindows() ? $"ms-settings:privacy-{(type == PermissionType.Camera ? "webcam" : "microphone")}"
        : OperatingSystem.IsMacOS() ? $"x-apple.systempreferences:com.apple.preference.security?Privacy_{type}"
        : null;

    private Sense? DeviceFor(PermissionType type) => type switch
    {
        PermissionType.Microphone => microphone,
        PermissionType.Camera => webcam,
        _ => null,
    };
}

public static class PermissionServiceInstaller
{
    public static void Install(Container container)
    {
        container.Single<PermissionService>();
        container.Value(Switch(container, PermissionType.Microphone, "Listening", "microphone", Look.Level));
        container.Value(Switch(container, PermissionType.Camera, "Camera", "camera", Look.Food));
        container.AddScreen<PermissionRequestModal>(NavigatorId.RootModals, PermissionRequestModal.Template);
        container.AddScreen<MicrophoneRequestModal>(NavigatorId.RootModals, MicrophoneRequestModal.Template);
        container.Value(new DebugRow("Microphone", ("request", () => container.Resolve<QueueNavigator>(NavigatorId.RootModals)
            .Enqueue<MicrophoneRequestModal>(PermissionRequestModal.GetContextDecorator(PermissionType.Microphone, force: false)))));
        container.AddScreen<NoDeviceAlert>(NavigatorId.RootAlerts, NoDeviceAlert.Template);
        container.AddTexts(
            ("permission/hear", "May Nubbix hear you?"), ("permission/hear-yes", "Yes, listen!"),
            ("permission/hear-story", "Nubbix repeats what you say. The music is off while it listens. Your voice stays on this computer."),
            ("permission/see", "May Nubbix see you?"), ("permission/see-yes", "Yes, look!"),
            ("permission/see-story", "Nubbix copies the faces you make. Your face stays on this computer."),
            ("permission/no-microphone", "No microphone found"), ("permission/no-microphone-story", "Plug one in, or close any other program that is using it."),
            ("permission/no-camera", "No camera found"), ("permission/no-camera-story", "You can still film: move the mouse to lead Nubbix's face."),
            ("permission/ok", "OK"), ("permission/settings", "Open settings"), ("settings/listening", "Listening"), ("settings/camera", "Camera"));
    }

    private static SettingsSwitch Switch(Container container, PermissionType type, string name, string icon, Color color)
    {
        // Resolves the service at each use, not while the container is still being filled.
        var permissions = () => container.Resolve<IPermissionService>();
        // The text key comes from the name: "Listening" gives "settings/listening", which must
        // match a key in AddTexts.
        return new SettingsSwitch(name, $"settings/{name.ToLowerInvariant()}", icon, color, () => permissions().GetPermissionStatus(type), async isWanted =>
        {
            // Settings open only after a failed attempt, since that attempt is what brings the
            // device's state up to date.
            if (!isWanted)
                permissions().Withdraw(type);
            else if (!await permissions().TryGetPermission(type) && permissions().IsBlockedBySystem(type))
                permissions().OpenSettings(type);
        });
    }
}
