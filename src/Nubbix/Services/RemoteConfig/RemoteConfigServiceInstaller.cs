/*
 * Registers the config defaults, the experiments client and RemoteConfigService, which receives
 * the other two through its constructor.
 */
using Nubbix.Configs.RemoteConfig;
using Nubbix.Services.RemoteConfig.Experiments;

namespace Nubbix.Services.RemoteConfig;

public static class RemoteConfigServiceInstaller
{
    public static void Install(Container container)
    {
        container.Lazy<RemoteConfigDefaults>();
        container.Lazy<Splitwell>();
        container.Single<RemoteConfigService>();
    }
}
