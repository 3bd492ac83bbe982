namespace Nubbix.Services.Assets;

public static class AssetsServiceInstaller
{
    public static void Install(Container container) => container.Single<AssetsService>();
}

/// <summary>Pictures for the interface of one scene.</summary>
public static class SpritesAssetsContainersProviderInstaller
{
    public static void Install(Container container) => container.Single<PersistentAssetContainersProvider<Sprite>>();
}
