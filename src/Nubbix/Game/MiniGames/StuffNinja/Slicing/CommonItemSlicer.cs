using System.Numerics;
using Nubbix.Game.MiniGames.StuffNinja.Items;

namespace Nubbix.Game.MiniGames.StuffNinja.Slicing;

public sealed class CommonItemSlicer(SlicingManager slicing, SpawningManager spawning, SignalBus signals, Camera camera)
    : BaseItemSlicer(StuffItemType.Common, slicing, spawning, signals, camera)
{
    protected override void Slice(StuffItem item, Vector3 direction) => SliceAndFireSignal(new CommonItemSlicingSignal(item, IsManual: true), direction);
}
