/*
 * Stores the loading tasks by reference, so repeated requests take only one hold on the shared
 * service, and each release matches exactly one acquisition.
 */
namespace Nubbix.Services.Assets;

/// <summary>Caches assets for one owner: each is acquired once, and all are released on Dispose.</summary>
public sealed class PersistentAssetContainersProvider<T>(IAssetsService assets) : IDisposable where T : class
{
    private readonly Dictionary<string, Task<AssetContainer<T>>> _containers = [];

    public Task<AssetContainer<T>> GetContainer(string reference)
    {
        if (!_containers.TryGetValue(reference, out var container))
            _containers[reference] = container = assets.GetContainer<T>(reference);
        return container;
    }

    public async void ReleaseContainers()
    {
        // Copied and cleared before the first await, so that a second call can't release the same
        // containers again and new requests during the wait start afresh.
        var held = _containers.Values.ToArray();
        _containers.Clear();
        foreach (var container in held)
            assets.ReleaseContainer(await container);
    }

    public void Dispose() => ReleaseContainers();
}
