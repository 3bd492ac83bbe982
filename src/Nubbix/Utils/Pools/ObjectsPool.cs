namespace Nubbix.Utils;

/// <summary>An object pool that reuses despawned objects, and grows without limit when none is free.</summary>
public class ObjectsPool<TObject, TObjectParams, TSpawnParams, TDespawnParams> where TObject : class
{
    private readonly PoolObjectCreator<TObject, TObjectParams> _creator;
    private readonly PoolObjectSpawner<TObject, TSpawnParams> _spawner;
    private readonly PoolObjectDespawner<TObject, TDespawnParams> _despawner;

    /// <summary>All objects in the order they were added; the value is true while the object is in use.</summary>
    private readonly OrderedDictionary<TObject, bool> _itemsPool = [];

    public ObjectsPool(
        PoolObjectCreator<TObject, TObjectParams> creator,
        PoolObjectSpawner<TObject, TSpawnParams> spawner,
        PoolObjectDespawner<TObject, TDespawnParams> despawner,
        IEnumerable<TObject> preInstantiatedItems,
        int initialSize,
        params TObjectParams[] initialParams)
    {
        (_creator, _spawner, _despawner) = (creator, spawner, despawner);
        foreach (var item in preInstantiatedItems)
            Add(item);
        Populate(initialSize, initialParams);
    }

    /// <summary>Spawns a free object: the selector's choice, or the oldest if there is no selector. Creates a new one if none is free or chosen.</summary>
    public TObject Spawn(TSpawnParams spawnParams, TObjectParams objectParams, IPoolObjectSelector<TObject>? selector = null)
    {
        var free = _itemsPool.Where(entry => !entry.Value).Select(entry => entry.Key);
        var item = (selector is null ? free.FirstOrDefault() : selector.Select([.. free])) ?? Add(_creator.Create(objectParams));
        _itemsPool[item] = true;
        return _spawner.Spawn(item, spawnParams);
    }

    /// <summary>Returns an object to the pool. It becomes free when the despawner has finished.</summary>
    public void Despawn(TObject instance, TDespawnParams despawnParams) =>
        _despawner.Despawn(instance, despawnParams, () => _itemsPool[instance] = false);

    public void Populate(int count, params TObjectParams[] withParams)
    {
        foreach (var _ in PopulateIteratively(count, withParams)) { }
    }

    /// <summary>Creates one object per iteration, so that the caller can spread the work over several frames.</summary>
    public IEnumerable<int> PopulateIteratively(int count, params TObjectParams[] withParams)
    {
        for (var i = 0; i < count; i++)
        {
            Add(_creator.Create(withParams.ElementAtOrDefault(i)!));
            yield return i;
        }
    }

    private TObject Add(TObject item)
    {
        _itemsPool.Add(item, false);
        (item as IPoolObjectSetupHandler)?.OnSetup();
        return item;
    }
}
