namespace Nubbix.Services.Assets;

/// <summary>Models, pictures and sounds that belong to no scene, shared among those who hold them. A reference is the asset's name in the content.</summary>
public interface IAssetsService
{
    Task<AssetContainer<T>> GetContainer<T>(string reference) where T : class;
    void ReleaseContainer<T>(AssetContainer<T> container) where T : class;
}
