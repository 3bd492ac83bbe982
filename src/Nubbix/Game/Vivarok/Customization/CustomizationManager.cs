using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Scenes;

namespace Nubbix.Game.Vivarok.Customization;

/// <summary>What the player has put on the pet.</summary>
public sealed class MainCustomizationProfileProvider(ICustomizationService customization) : ICustomizationProfileProvider
{
    public CustomizationProfile Profile => customization.CurrentProfile;
}

/// <summary>The pet of this scene wears what the player has put on it, whatever another scene did to its clothes.</summary>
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
