/*
 * Keeps three on/off choices as flags in the computer's preferences and passes them on to the
 * audio and vibration services. Getters only read the flags, and a flag that was never set counts
 * as on. Setters first apply the value, then store it. Nothing stored reaches those services from
 * here until Bootstrap has run.
 */
using Nubbix.Services.Audio;
using Nubbix.Services.Vibration;
using Nubbix.Utils.Persistent;

namespace Nubbix.Services.Settings;

public sealed class SettingsService(Preferences preferences, IAudioService audio, IVibrationService vibration) : ISettingsService
{
    private const string Vibration = "VIBRATION";
    private const string Music = "MUSIC";
    private const string SFX = "SFX";

    private readonly PersistentBoolDictionary _flags = new(preferences, "SETTINGS/FLAGS");

    /// <summary>
    /// Lives in memory only, so it is false again after a restart.
    /// </summary>
    public bool IsTruGetMicroPermission { get; set; }

    public void Bootstrap()
    {
        // Setting each flag to its own value looks redundant, but the setter is what hands the
        // stored choice to the service.
        SetVibrationStatus(GetVibrationStatus());
        SetMusicStatus(GetMusicStatus());
        SetSFXStatus(GetSFXStatus());
    }

    public bool GetVibrationStatus() => _flags.Get(Vibration, true);
    public bool GetMusicStatus() => _flags.Get(Music, true);
    public bool GetSFXStatus() => _flags.Get(SFX, true);

    public void SetVibrationStatus(bool isEnabled)
    {
        vibration.SetVibrationAvailability(isEnabled);
        _flags.Set(Vibration, isEnabled);
    }

    public void SetMusicStatus(bool isEnabled)
    {
        audio.SetMusicLevel(isEnabled ? 1 : 0);
        _flags.Set(Music, isEnabled);
    }

    public void SetSFXStatus(bool isEnabled)
    {
        audio.SetSFXLevel(isEnabled ? 1 : 0);
        _flags.Set(SFX, isEnabled);
    }
}
