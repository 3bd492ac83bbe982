namespace Nubbix.Game.Vivarok.Customization;

/// <summary>Hides the hat, nose and chin items for the lifetime of a scene that needs the pet's bare skin.</summary>
public sealed class CustomizationHidingManager(VivarokInstance pet) : IInitializable, IDisposable
{
    private CustomizationSetup? Setup => pet.View?.Node.Get<CustomizationSetup>();

    public void Initialize() => Setup?.HideExternalObjects();
    public void Dispose() => Setup?.ShowExternalObjects();
}

public static class CustomizationHidingInstaller
{
    public static void Install(Container container) => container.Single<CustomizationHidingManager>();
}
