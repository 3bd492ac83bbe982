using System.Numerics;
using Nubbix.Game.MiniGames.StuffNinja.Items;

namespace Nubbix.Game.MiniGames.StuffNinja.Slicing;

/// <summary>Handles the player's hits on items of one type.</summary>
public abstract class BaseItemSlicer(StuffItemType type, SlicingManager slicing, SpawningManager spawning, SignalBus signals, Camera camera) : IInitializable
{
    public void Initialize() => slicing.OnItemHit.AddListener(hit =>
    {
        // the item may have been sliced already, because slicing a dangerous or special item also bursts others
        if (hit.Item.Type == type && !hit.Item.IsSliced)
            Slice(hit.Item, hit.Direction);
    });

    protected abstract void Slice(StuffItem item, Vector3 direction);

    protected void SliceAndFireSignal<T>(T signal, Vector3 direction) where T : BaseItemSlicingSignal
    {
        signal.Item.Slice(camera.Node.Forward, direction);
        signals.Fire(signal);
    }

    /// <summary>Returns the unsliced items of a type, except <paramref name="middle"/>, each with its direction from that item.</summary>
    protected IReadOnlyList<(StuffItem Item, Vector3 Direction)> Around(StuffItem middle, StuffItemType others)
    {
        var forward = camera.Node.Forward;
        return [.. spawning.SpawnedItems.Where(item => item != middle && item.Type == others && !item.IsSliced).Select(item => (item, Way(item)))];

        Vector3 Way(StuffItem item)
        {
            var way = item.WholeView.Node.WorldPosition - middle.WholeView.Node.WorldPosition;
            way -= Vector3.Dot(way, forward) * forward;
            return way == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(way);
        }
    }
}
