namespace Nubbix.Game.Services.Bootstrap;

public static class BootstrapServiceInstaller
{
    public static void Install(Container container) => container.Single<BootstrapService>();
}
