/*
 * Registers the timers service in the container.
 */
namespace Nubbix.Game.Services.Timers;

public static class TimersServiceInstaller
{
    public static void Install(Container container) => container.Single<TimersService>();
}
