namespace Nubbix.Utils;

/// <summary>Keeps retired objects and hands them out again. It grows when nothing is free and never refuses.</summary>
public class ObjectsPool<TObject, TObjectParams, TSpawnParams, TDespawnParams> where TObject : class
{
    private readonly PoolObjectCreator<TObject, TObjectParams> _creator;
    private readonly PoolObjectSpawner<TObject, TSpawnParams> _spawner;
    private readonly PoolObjectDespawner<TObject, TDespawnParams> _despawner;

    /// <summary>Every object the pool ever held, in the order of joining; true while it is in use.</summary>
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

    /// <summary>The selector chooses among the free objects and may take none of them; without one the eldest is taken.</summary>
    public TObject Spawn(TSpawnParams spawnParams, TObjectParams objectParams, IPoolObjectSelector<TObject>? selector = null)
    {
        var free = _itemsPool.Where(entry => !entry.Value).Select(entry => entry.Key);
        var item = (selector is null ? free.FirstOrDefault() : selector.Select([.. free])) ?? Add(_creator.Create(objectParams));
        _itemsPool[item] = true;
        return _spawner.Spawn(item, spawnParams);
    }

    /// <summary>The object is free again when the despawner is done with it.</summary>
    public void Despawn(TObject instance, TDespawnParams despawnParams) =>
        _despawner.Despawn(instance, despawnParams, () => _itemsPool[instance] = false);

    public void Populate(int count, params TObjectParams[] withParams)
    {
        foreach (var _ in PopulateIteratively(count, withParams)) { }
    }

    /// <summary>Makes one object a step, so that the caller can spread the work over frames.</summary>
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
