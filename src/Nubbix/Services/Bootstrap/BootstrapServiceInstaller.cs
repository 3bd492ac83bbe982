namespace Nubbix.Services.Bootstrap;

public static class BootstrapServiceInstaller
{
    public static void Install(Container container)
    {
        container.Single<StartupSteps>();
        container.Single<BootstrapService>();
    }
}
