namespace Nubbix.Services.Assets;

/// <summary>Loads reference-counted assets (models, pictures, sounds) that belong to no scene. A reference is the asset's content path.</summary>
public interface IAssetsService
{
    Task<AssetContainer<T>> GetContainer<T>(string reference) where T : class;
    void ReleaseContainer<T>(AssetContainer<T> container) where T : class;
}
