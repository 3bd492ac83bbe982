namespace Nubbix.Game.Services.Customization;

public interface ICustomizationPreviewService
{
    void Bootstrap();
}

/// <summary>Nothing can be tried on yet.</summary>
public sealed class CustomizationPreviewService : ICustomizationPreviewService
{
    public void Bootstrap() { }
}

public static class CustomizationPreviewServiceInstaller
{
    public static void Install(Container container) => container.Single<CustomizationPreviewService>();
}
