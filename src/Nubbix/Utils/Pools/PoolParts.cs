namespace Nubbix.Utils;

/// <summary>Creates new objects for a pool.</summary>
public abstract class PoolObjectCreator<TObject, TObjectParams>
{
    public abstract TObject Create(TObjectParams parameters);
}

/// <summary>Places and shows an object that leaves the pool.</summary>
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

/// <summary>Hides an object that returns to the pool, possibly after a delay.</summary>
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

/// <summary>Called once when the object is added to a pool.</summary>
public interface IPoolObjectSetupHandler { void OnSetup(); }

/// <summary>Called after the object has been spawned.</summary>
public interface IPoolObjectSpawnHandler { void OnSpawn(); }

/// <summary>Called after the object has been despawned.</summary>
public interface IPoolObjectDespawnHandler { void OnDespawn(); }
