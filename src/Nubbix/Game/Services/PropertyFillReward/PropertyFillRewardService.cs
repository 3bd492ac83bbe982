using Nubbix.Services.Bootstrap;

namespace Nubbix.Game.Services.PropertyFillReward;

public interface IPropertyFillRewardService
{
    void Bootstrap();
}

/// <summary>Good care is its own reward for now.</summary>
public sealed class PropertyFillRewardService : IPropertyFillRewardService
{
    public void Bootstrap() { }
}

public static class PropertyFillRewardServicesInstaller
{
    public static void Install(Container container)
    {
        container.Single<PropertyFillRewardService>();
        container.AddStart<IPropertyFillRewardService>(service => service.Bootstrap());
    }
}
