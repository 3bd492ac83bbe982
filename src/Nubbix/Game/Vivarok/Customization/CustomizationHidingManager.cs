namespace Nubbix.Game.Vivarok.Customization;

/// <summary>Hat, nose and chin make room for as long as a scene lives that needs the pet's bare skin.</summary>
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
