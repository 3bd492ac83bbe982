/*
 * Registers the vibration service with a lazy binding.
 */
namespace Nubbix.Services.Vibration;

public static class VibrationServiceInstaller
{
    public static void Install(Container container) => container.Lazy<VibrationService>();
}
