namespace Nubbix.Services.Settings;

/// <summary>The player's switches. They belong to this computer, not to the profile.</summary>
public interface ISettingsService
{
    void Bootstrap();
    bool GetVibrationStatus();
    void SetVibrationStatus(bool isEnabled);
    bool GetMusicStatus();
    void SetMusicStatus(bool isEnabled);
    bool GetSFXStatus();
    void SetSFXStatus(bool isEnabled);

    /// <summary>The player has been asked for the microphone since the game started.</summary>
    bool IsTruGetMicroPermission { get; set; }
}
