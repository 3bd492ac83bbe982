using System.Numerics;

namespace Nubbix.Utils;

/// <summary>An object pool for components together with their nodes.</summary>
public class MonoObjectsPool<TObject, TObjectParams>(
    PoolObjectCreator<TObject, TObjectParams> creator,
    IEnumerable<TObject> preInstantiatedItems,
    int initialSize,
    params TObjectParams[] initialParams)
    : ObjectsPool<TObject, TObjectParams, MonoSpawnParams, MonoDespawnParams>(
        creator, new MonoSpawner<TObject>(), new MonoDespawner<TObject>(), preInstantiatedItems, initialSize, initialParams)
    where TObject : Component;

/// <summary>The world pose and parent of a spawned object. If Parent is null, the object keeps its current parent, or moves to the scene root if Unparent is set.</summary>
public readonly record struct MonoSpawnParams(
    Vector3 Position, Quaternion Rotation, bool Unparent = false, Node? Parent = null, bool WorldPositionStays = true);

public readonly record struct MonoDespawnParams(float Delay = 0);

/// <summary>The template for a new pooled object, and its initial parent and world pose.</summary>
public readonly record struct MonoObjectParams(Func<Node> Template, Node Parent, Vector3 Position, Quaternion Rotation);

public sealed class MonoSpawner<TObject> : PoolObjectSpawner<TObject, MonoSpawnParams> where TObject : Component
{
    protected override void Prepare(ref TObject instance, MonoSpawnParams parameters)
    {
        var node = instance.Node;
        if (parameters.Parent is not null || parameters.Unparent)
            node.SetParent(parameters.Parent ?? instance.Scene.Root, parameters.WorldPositionStays);
        node.WorldPosition = parameters.Position;
        node.WorldRotation = parameters.Rotation;
        node.IsActive = true;
    }
}

public sealed class MonoDespawner<TObject> : PoolObjectDespawner<TObject, MonoDespawnParams> where TObject : Component
{
    protected override void Deactivate(TObject instance, MonoDespawnParams parameters, Action callback)
    {
        var waits = instance.Container.Resolve<Waits>().For(instance.Lifetime);
        waits.Forget(Hide);

        async Task Hide()
        {
            // the delay uses scaled time, so the object stays visible while the scene is paused
            if (parameters.Delay > 0)
                await waits.Delay(parameters.Delay, instance.Scene.TimeScale);
            instance.Node.IsActive = false;
            callback();
        }
    }
}

/// <summary>Builds a node from its template. Its components are injected when it is added to the scene.</summary>
public sealed class MonoByDiContainerCreator<TObject> : PoolObjectCreator<TObject, MonoObjectParams> where TObject : Component
{
    public override TObject Create(MonoObjectParams parameters)
    {
        var node = parameters.Template();
        parameters.Parent.Add(node);
        node.WorldPosition = parameters.Position;
        node.WorldRotation = parameters.Rotation;
        return node.Get<TObject>() ?? throw new InvalidOperationException($"The template of \"{node.Name}\" has no {typeof(TObject).Name}");
    }
}
