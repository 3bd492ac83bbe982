namespace Nubbix.Utils;

/// <summary>Makes new objects for a pool.</summary>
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

/// <summary>Hides an object that returns to the pool, now or later.</summary>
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

/// <summary>For objects that want to know when they join their pool.</summary>
public interface IPoolObjectSetupHandler { void OnSetup(); }

/// <summary>For objects that want to know when they are placed and shown.</summary>
public interface IPoolObjectSpawnHandler { void OnSpawn(); }

/// <summary>For objects that want to know when they are hidden again.</summary>
public interface IPoolObjectDespawnHandler { void OnDespawn(); }
