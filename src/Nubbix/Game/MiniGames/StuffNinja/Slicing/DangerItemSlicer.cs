using System.Numerics;
using Nubbix.Game.MiniGames.StuffNinja.Items;

namespace Nubbix.Game.MiniGames.StuffNinja.Slicing;

/// <summary>Slices a dangerous item (a burr), bursts all other dangerous items and shakes the camera.</summary>
public sealed class DangerItemSlicer(SlicingManager slicing, SpawningManager spawning, SignalBus signals, Camera camera, Tweens tweens)
    : BaseItemSlicer(StuffItemType.Danger, slicing, spawning, signals, camera)
{
    private const float ShakeStrength = 0.5f, ShakeTime = 0.5f;

    private readonly Camera _camera = camera;

    protected override void Slice(StuffItem item, Vector3 direction)
    {
        foreach (var (other, way) in Around(item, StuffItemType.Danger))
            other.Slice(_camera.Node.Forward, way);
        SliceAndFireSignal(new DangerItemSlicedSignal(item, IsManual: true), direction);
        tweens.Complete(_camera.Node);
        tweens.Shake(_camera.Node, ShakeStrength, ShakeTime).Ease(Ease.OutCubic);
    }
}
