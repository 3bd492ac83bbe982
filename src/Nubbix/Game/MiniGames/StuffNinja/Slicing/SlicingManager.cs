using System.Numerics;
using Nubbix.Game.MiniGames.StuffNinja.Items;

namespace Nubbix.Game.MiniGames.StuffNinja.Slicing;

public readonly record struct StuffRaycastHitData(StuffItem Item, Vector3 Direction);

/// <summary>
/// Finds what a swipe meets. A burr can be touched only when nothing else is left to be cut: as long as it covers
/// something, a swipe across it does no harm and no good.
/// </summary>
public sealed class SlicingManager(UserPointerManager pointer, SpawningManager spawning, Scene scene) : IInitializable
{
    private const int BufferSize = 16;

    private readonly Hit[] _hits = new Hit[BufferSize];
    private readonly InvokableEvent<StuffRaycastHitData> _onItemHit = new();

    public Event<StuffRaycastHitData> OnItemHit => _onItemHit;

    /// <summary>Swipes cut nothing for a while.</summary>
    public bool IsPaused { get; set; }

    public void Initialize() => pointer.OnPointerMove.AddListener(Raycast);

    private void Raycast(UserPointerEvent pass)
    {
        if (IsPaused)
            return;
        var hits = _hits.AsSpan(0, scene.World.HitAll(pass.Ray, StuffItem.Layer, _hits));
        foreach (var hit in hits)
        {
            if (ItemOf(hit).Type == StuffItemType.Danger && spawning.SpawnedItems.Any(item => !item.IsSliced && item.Type != StuffItemType.Danger))
                return;
        }
        foreach (var hit in hits)
            _onItemHit.Invoke(new(ItemOf(hit), pass.Direction));
    }

    private static StuffItem ItemOf(Hit hit) => hit.Collider.Node.Get<WholeStuffItemView>()!.Item;
}
