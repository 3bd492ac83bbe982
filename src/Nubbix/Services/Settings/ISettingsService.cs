namespace Nubbix.Services.Settings;

/// The player's switches. They belong to this computer, not to the profile.
public interface ISettingsService
{
    void Bootstrap();
    bool GetVibrationStatus();
    void SetVibrationStatus(bool isEnabled);
    bool GetMusicStatus();
    void SetMusicStatus(bool isEnabled);
    bool GetSFXStatus();
    void SetSFXStatus(bool isEnabled);

    /// The player has been asked for the microphone since the game started.
    bool IsTruGetMicroPermission { get; set; }
}
