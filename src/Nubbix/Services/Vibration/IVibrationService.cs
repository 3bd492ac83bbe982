/*
 * Describes haptic feedback as a request by kind, plus an availability flag that the player's
 * setting controls.
 */
namespace Nubbix.Services.Vibration;

public enum HapticType { Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact, RigidImpact, SoftImpact, None }

public interface IVibrationService
{
    bool IsAvailable { get; }
    void Vibrate(HapticType hapticType);
    void SetVibrationAvailability(bool isAvailable);
}
