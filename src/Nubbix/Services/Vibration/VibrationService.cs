namespace Nubbix.Services.Vibration;

/// <summary>Remembers the player's wish. A computer has nothing that could shake.</summary>
public sealed class VibrationService : IVibrationService
{
    public bool IsAvailable { get; private set; }

    public void Vibrate(HapticType hapticType) { }

    public void SetVibrationAvailability(bool isAvailable) => IsAvailable = isAvailable;
}
