/*
 * Registers OfflineExperienceService in the container that the caller passes in.
 */
namespace Nubbix.Game.Services.Experience;

public static class OfflineExperienceServiceInstaller
{
    public static void Install(Container container) => container.Single<OfflineExperienceService>();
}
