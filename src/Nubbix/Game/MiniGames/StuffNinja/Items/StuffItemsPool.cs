using System.Numerics;

namespace Nubbix.Game.MiniGames.StuffNinja.Items;

/// <summary>Object pool of thrown items. It starts with two of each and grows on demand.</summary>
public sealed class StuffItemsPool(StuffItemCreator creator)
    : MonoObjectsPool<StuffItem, string>(creator, [], EachItemsPreInstantiateCount * StuffItemsConfig.Items.Count,
        [.. Enumerable.Range(0, EachItemsPreInstantiateCount).SelectMany(_ => StuffItemsConfig.Items).Select(item => item.Id)])
{
    private const int EachItemsPreInstantiateCount = 2;

    public StuffItem Take(string id) => Spawn(new MonoSpawnParams(Vector3.Zero, Quaternion.Identity), id, new StuffItemSelector(id));
}

public sealed class StuffItemCreator(Node poolContainer) : PoolObjectCreator<StuffItem, string>
{
    public override StuffItem Create(string id) => poolContainer.Add(StuffItem.Template(StuffItemsConfig.Items.First(item => item.Id == id))).Get<StuffItem>()!;
}

/// <summary>Selects an unused item whose id is TargetId from the pool.</summary>
public sealed record StuffItemSelector(string TargetId) : IPoolObjectSelector<StuffItem>
{
    public StuffItem? Select(IReadOnlyList<StuffItem> free) => free.FirstOrDefault(item => item.Id == TargetId);
}
