using Nubbix.Configs.RemoteConfig;

namespace Nubbix.Services.RemoteConfig;

public static class RemoteConfigServiceInstaller
{
    public static void Install(Container container)
    {
        container.Lazy<RemoteConfigDefaults>();
        container.Lazy<NoExperiments>();
        container.Single<RemoteConfigService>();
    }
}
