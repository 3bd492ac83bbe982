namespace Nubbix.Game.Services.Customization;

public interface ICustomizationService
{
    void Bootstrap();
}

/// <summary>The pet wears what it was born with.</summary>
public sealed class CustomizationService : ICustomizationService
{
    public void Bootstrap() { }
}

public static class CustomizationServiceInstaller
{
    public static void Install(Container container) => container.Single<CustomizationService>();
}
