namespace Nubbix.Services.Vibration;

/// <summary>Only stores the setting, as desktop computers can't vibrate.</summary>
public sealed class VibrationService : IVibrationService
{
    public bool IsAvailable { get; private set; }

    public void Vibrate(HapticType hapticType) { }

    public void SetVibrationAvailability(bool isAvailable) => IsAvailable = isAvailable;
}
