using System.Numerics;
using Nubbix.Game.MiniGames.StuffNinja.Items;

namespace Nubbix.Game.MiniGames.StuffNinja.Slicing;

public readonly record struct StuffRaycastHitData(StuffItem Item, Vector3 Direction);

/// <summary>Raycasts swipes against the items. A dangerous item can be hit only when no unsliced item of another type is left; until then, a ray through it hits nothing.</summary>
public sealed class SlicingManager(UserPointerManager pointer, SpawningManager spawning, Scene scene) : IInitializable
{
    private const int BufferSize = 16;

    private readonly Hit[] _hits = new Hit[BufferSize];
    private readonly InvokableEvent<StuffRaycastHitData> _onItemHit = new();

    public Event<StuffRaycastHitData> OnItemHit => _onItemHit;

    /// <summary>While true, swipes hit nothing.</summary>
    public bool IsPaused { get; set; }

    public void Initialize() => pointer.OnPointerMove.AddListener(Raycast);

    private void Raycast(UserPointerEvent pass)
    {
        if (IsPaused || pass.Direction is not { } direction)
            return;
        var hits = _hits.AsSpan(0, scene.World.HitAll(pass.Ray, StuffItem.Layer, _hits));
        foreach (var hit in hits)
        {
            if (ItemOf(hit).Type == StuffItemType.Danger && spawning.SpawnedItems.Any(item => !item.IsSliced && item.Type != StuffItemType.Danger))
                return;
        }
        foreach (var hit in hits)
            _onItemHit.Invoke(new(ItemOf(hit), direction));
    }

    private static StuffItem ItemOf(Hit hit) => hit.Collider.Node.Get<WholeStuffItemView>()!.Item;
}
