/*
 * Registers PropertyChangeXPManager, which XPPause takes as a constructor argument.
 */
namespace Nubbix.Game.Services.Experience;

public static class PropertyChangeXPManagerInstaller
{
    public static void Install(Container container) => container.Single<PropertyChangeXPManager>();
}
