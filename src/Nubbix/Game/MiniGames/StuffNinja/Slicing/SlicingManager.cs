using System.Numerics;
using Nubbix.Game.MiniGames.StuffNinja.Items;

namespace Nubbix.Game.MiniGames.StuffNinja.Slicing;

public readonly record struct StuffRaycastHitData(StuffItem Item, Vector3 Direction);

/// <summary>
/// Raycasts swipes against the items. A dangerous item can be hit only when no unsliced item of another type is left; until then, a ray through it hits nothing. The
/// swipe that slices the last of the others spares the dangerous ones to its end, because the player can't stop it in time.
/// </summary>
public sealed class SlicingManager(UserPointerManager pointer, SpawningManager spawning, Scene scene, Clock clock) : IInitializable
{
    private const int BufferSize = 16;

    /// <summary>
    /// Minimum duration in seconds of a swipe after it has sliced the last of the others. It ends when the pointer turns back, not only when it is lifted: a pointer that
    /// is never lifted could otherwise hit no dangerous item.
    /// </summary>
    private const double SpareTime = 0.8;

    private readonly Hit[] _hits = new Hit[BufferSize];
    private readonly InvokableEvent<StuffRaycastHitData> _onItemHit = new();
    private double _spareUntil, _spareRubUntil;

    /// <summary>The swipe's direction when there were other items; null once it has ended.</summary>
    private Vector3? _way;

    public Event<StuffRaycastHitData> OnItemHit => _onItemHit;

    /// <summary>While true, swipes hit nothing: the player rubs an alarm clock. The strokes with which the player goes on rubbing for a moment spare the dangerous items too.</summary>
    public bool IsPaused
    {
        get;
        set
        {
            field = value;
            _spareUntil = _spareRubUntil = clock.Time + SpareTime;
        }
    }

    public void Initialize()
    {
        pointer.OnPointerDown.AddListener(() => (_spareUntil, _way) = (_spareRubUntil, null));
        pointer.OnPointerMove.AddListener(Raycast);
    }

    private void Raycast(UserPointerEvent pass)
    {
        if (pass.Direction is not { } direction)
            return;
        if (spawning.SpawnedItems.Any(item => !item.IsSliced && item.Type != StuffItemType.Danger))
            (_spareUntil, _way) = (clock.Time + SpareTime, direction);
        else if (_way is { } way && Vector3.Dot(way, direction) < 0)
            _way = null;
        if (IsPaused)
            return;
        var hits = _hits.AsSpan(0, scene.World.HitAll(pass.Ray, StuffItem.Layer, _hits));
        foreach (var hit in hits)
        {
            if (ItemOf(hit).Type == StuffItemType.Danger && (_way is not null || clock.Time < _spareUntil))
                return;
        }
        foreach (var hit in hits)
            _onItemHit.Invoke(new(ItemOf(hit), direction));
    }

    private static StuffItem ItemOf(Hit hit) => hit.Collider.Node.Get<WholeStuffItemView>()!.Item;
}
