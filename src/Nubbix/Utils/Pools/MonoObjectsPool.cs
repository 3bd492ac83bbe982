using System.Numerics;

namespace Nubbix.Utils;

/// <summary>A pool of things that stand in a scene: components with their nodes.</summary>
public class MonoObjectsPool<TObject, TObjectParams>(
    PoolObjectCreator<TObject, TObjectParams> creator,
    IEnumerable<TObject> preInstantiatedItems,
    int initialSize,
    params TObjectParams[] initialParams)
    : ObjectsPool<TObject, TObjectParams, MonoSpawnParams, MonoDespawnParams>(
        creator, new MonoSpawner<TObject>(), new MonoDespawner<TObject>(), preInstantiatedItems, initialSize, initialParams)
    where TObject : Component;

/// <summary>Where a pooled thing appears, in world space. Without a parent it stays under its own, or goes to the scene's root.</summary>
public readonly record struct MonoSpawnParams(
    Vector3 Position, Quaternion Rotation, bool Unparent = false, Node? Parent = null, bool WorldPositionStays = true);

public readonly record struct MonoDespawnParams(float Delay = 0);

/// <summary>Which template to build, and where the new thing waits.</summary>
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
            // the delay follows the scene's time: what is paused stays in sight
            if (parameters.Delay > 0)
                await waits.Delay(parameters.Delay, instance.Scene.TimeScale);
            instance.Node.IsActive = false;
            callback();
        }
    }
}

/// <summary>Builds a node from its template; the scene that it joins injects it.</summary>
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
