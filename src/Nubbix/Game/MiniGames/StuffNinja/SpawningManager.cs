using Nubbix.Game.MiniGames.StuffNinja.Items;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>Throws items from the pool, and returns them to it when they have fallen.</summary>
public sealed class SpawningManager(StuffItemsPool pool, SpawningLayersProvider layers)
{
    private readonly Dictionary<StuffItem, SpawningLayer> _layersPerItemMap = [];
    private readonly InvokableEvent<StuffItem> _onSpawn = new(), _onDeactivate = new();

    /// <summary>All items in the air, whole or sliced.</summary>
    public IReadOnlyCollection<StuffItem> SpawnedItems => _layersPerItemMap.Keys;

    public Event<StuffItem> OnSpawn => _onSpawn;
    public Event<StuffItem> OnDeactivate => _onDeactivate;

    public StuffItem Spawn(string itemId, SpawnPoint from, TargetPoint to, PreferredLayerDepth depth)
    {
        var (item, layer) = (pool.Take(itemId), layers.GetMostFreeLayer(depth));
        layer.Take();
        _layersPerItemMap.Add(item, layer);
        item.OnDeactivate.AddListener(Despawn);
        item.Throw(layer.GetPositionInLayer(from.Place()), layer.GetPositionInLayer(to.Place()));
        _onSpawn.Invoke(item);
        return item;
    }

    /// <summary>Takes an item back at once. Does nothing if it is back already.</summary>
    public void Despawn(StuffItem item)
    {
        if (!_layersPerItemMap.Remove(item, out var layer))
            return;
        item.OnDeactivate.RemoveListener(Despawn);
        layer.Release();
        pool.Despawn(item, default);
        _onDeactivate.Invoke(item);
    }
}
