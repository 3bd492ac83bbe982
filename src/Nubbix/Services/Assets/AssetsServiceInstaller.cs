namespace Nubbix.Services.Assets;

public static class AssetsServiceInstaller
{
    public static void Install(Container container) => container.Single<AssetsService>();
}

/// <summary>Binds a provider of UI sprites that are released with the scene.</summary>
public static class SpritesAssetsContainersProviderInstaller
{
    public static void Install(Container container) => container.Single<PersistentAssetContainersProvider<Sprite>>();
}
