/*
 * Registers ExperienceService without calling Bootstrap, which must run before Level is read.
 */
namespace Nubbix.Game.Services.Experience;

public static class ExperienceServiceInstaller
{
    public static void Install(Container container) => container.Single<ExperienceService>();
}
