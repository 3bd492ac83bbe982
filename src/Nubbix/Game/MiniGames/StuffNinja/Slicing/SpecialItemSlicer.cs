using System.Numerics;
using Nubbix.Game.MiniGames.StuffNinja.Items;

namespace Nubbix.Game.MiniGames.StuffNinja.Slicing;

/// <summary>Handles the alarm clock: it freezes in the air during slow motion and counts how often a pointer passes over it. Afterwards it bursts, together with all common items.</summary>
public sealed class SpecialItemSlicer(
    SlicingManager slicing, SpawningManager spawning, SignalBus signals, Camera camera, UserPointerManager pointer, TimeScale pace, PlayTime time, Tweens tweens, Waits waits)
    : BaseItemSlicer(StuffItemType.Special, slicing, spawning, signals, camera)
{
    private const double RingingTime = 4;
    private const float SlowMotion = 0.1f, HitGrowth = 0.22f;

    private readonly SlicingManager _slicing = slicing;
    private readonly SignalBus _signals = signals;

    /// <summary>The pointers that are over the alarm clock. Each counts again only after it has left.</summary>
    private readonly HashSet<int> _pointersOver = [];

    private StuffItem _targetItem = null!;
    private int _hitsCount;

    protected override void Slice(StuffItem item, Vector3 direction) => waits.Forget(async () =>
    {
        // another alarm clock, hit by the same swipe, is ringing already
        if (_slicing.IsPaused)
            return;
        _targetItem = item;
        item.WholeView.IsHeld = true;
        // pausing the slicing also keeps the player from triggering a second alarm clock
        (_slicing.IsPaused, pace.Own) = (true, SlowMotion);
        pointer.OnPointerMove.AddListener(HandlePointerMove);
        _signals.Fire(new SpecialItemStartSignal(item));

        await time.DelayUntilOver(RingingTime);

        pointer.OnPointerMove.RemoveListener(HandlePointerMove);
        (_slicing.IsPaused, pace.Own) = (false, 1);
        foreach (var (other, way) in Around(item, StuffItemType.Common))
            SliceAndFireSignal(new CommonItemSlicingSignal(other, IsManual: false), way);
        SliceAndFireSignal(new SpecialItemSlicingSignal(item, IsManual: true, _hitsCount), direction);
    });

    private void HandlePointerMove(UserPointerEvent pass)
    {
        if (_targetItem.WholeView.Collider.Cast(pass.Ray) is null)
        {
            _pointersOver.Remove(pass.PointerId);
            return;
        }
        if (!_pointersOver.Add(pass.PointerId))
            return;
        var clock = _targetItem.WholeView.Node;
        tweens.Complete(clock);
        _ = tweens.Punch(clock, HitGrowth, 0.25f);
        _signals.Fire(new SpecialItemHitSignal(_targetItem, ++_hitsCount));
    }
}
