/*
 * Registers the properties service together with the data provider that its constructor takes.
 */
namespace Nubbix.Game.Services.Properties;

public static class PropertiesServicesInstaller
{
    public static void Install(Container container)
    {
        container.Single<PropertiesDataProvider>();
        container.Single<PropertiesService>();
    }
}
