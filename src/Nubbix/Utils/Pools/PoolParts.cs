namespace Nubbix.Utils;

/// Makes new objects for a pool.
public abstract class PoolObjectCreator<TObject, TObjectParams>
{
    public abstract TObject Create(TObjectParams parameters);
}

/// Places and shows an object that leaves the pool.
public abstract class PoolObjectSpawner<TObject, TSpawnParams> where TObject : class
{
    public TObject Spawn(TObject instance, TSpawnParams parameters)
    {
        Prepare(ref instance, parameters);
        (instance as IPoolObjectSpawnHandler)?.OnSpawn();
        return instance;
    }

    protected abstract void Prepare(ref TObject instance, TSpawnParams parameters);
}

/// Hides an object that returns to the pool, now or later.
public abstract class PoolObjectDespawner<TObject, TDespawnParams> where TObject : class
{
    public void Despawn(TObject instance, TDespawnParams parameters, Action? callback) => Deactivate(instance, parameters, () =>
    {
        (instance as IPoolObjectDespawnHandler)?.OnDespawn();
        callback?.Invoke();
    });

    protected abstract void Deactivate(TObject instance, TDespawnParams parameters, Action callback);
}

public interface IPoolObjectSelector<TObject>
{
    TObject? Select(IReadOnlyList<TObject> free);
}

/// For objects that want to know when they join their pool.
public interface IPoolObjectSetupHandler { void OnSetup(); }

/// For objects that want to know when they are placed and shown.
public interface IPoolObjectSpawnHandler { void OnSpawn(); }

/// For objects that want to know when they are hidden again.
public interface IPoolObjectDespawnHandler { void OnDespawn(); }
