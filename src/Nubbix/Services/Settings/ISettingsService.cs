namespace Nubbix.Services.Settings;

/// <summary>The player's settings. They are stored per computer, not in the profile.</summary>
public interface ISettingsService
{
    void Bootstrap();
    bool GetVibrationStatus();
    void SetVibrationStatus(bool isEnabled);
    bool GetMusicStatus();
    void SetMusicStatus(bool isEnabled);
    bool GetSFXStatus();
    void SetSFXStatus(bool isEnabled);

    /// <summary>True once the player has been asked for microphone permission in this session.</summary>
    bool IsTruGetMicroPermission { get; set; }
}
