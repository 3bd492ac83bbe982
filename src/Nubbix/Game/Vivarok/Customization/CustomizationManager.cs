using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Scenes;

namespace Nubbix.Game.Vivarok.Customization;

/// <summary>Provides the outfit that the player has selected.</summary>
public sealed class MainCustomizationProfileProvider(ICustomizationService customization) : ICustomizationProfileProvider
{
    public CustomizationProfile Profile => customization.CurrentProfile;
}

/// <summary>Dresses a scene's pet in the player's outfit, and reapplies it whenever another scene is unloaded.</summary>
public sealed class CustomizationManager(VivarokView pet, MainCustomizationProfileProvider provider, IScenesService scenes) : IInitializable, IDisposable
{
    private readonly CustomizationSetup _setup = pet.Node.Get<CustomizationSetup>()!;

    public void Initialize()
    {
        _setup.AddProvider(provider);
        scenes.OnSceneUnloaded += Reapply;
    }

    public void Dispose()
    {
        scenes.OnSceneUnloaded -= Reapply;
        _setup.RemoveProvider(provider);
    }

    private void Reapply(string unloadedScene) => _setup.Reapply();
}

public static class CustomizationManagerInstaller
{
    public static void Install(Container container, VivarokView pet)
    {
        container.Lazy<MainCustomizationProfileProvider>();
        container.Single<CustomizationManager>(pet);
    }
}
