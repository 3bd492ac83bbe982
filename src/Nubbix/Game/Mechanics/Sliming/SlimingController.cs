using System.Numerics;
using Nubbix.Game.Mechanics.SoftBody;

namespace Nubbix.Game.Mechanics.Sliming;

/// <summary>Adds, moves and removes force points, each of which pushes the skin near it, and raises an event for each change.</summary>
public sealed class SlimingController(SlimableMeshUpdater updater)
{
    private readonly InvokableEvent<SlimingEvent> _onSlimingStart = new();
    private readonly InvokableEvent<SlimingEvent> _onSliming = new();
    private readonly InvokableEvent<SlimingEvent> _onSlimingEnd = new();
    private readonly Dictionary<int, Vector3> _pointsMap = [];

    public Event<SlimingEvent> OnSlimingStart => _onSlimingStart;
    public Event<SlimingEvent> OnSliming => _onSliming;
    public Event<SlimingEvent> OnSlimingEnd => _onSlimingEnd;

    public bool TryAppForcePoint(Vector3 position, out int pointId)
    {
        if (!updater.TryAddForcePoint(position, out pointId))
            return false;
        _pointsMap[pointId] = position;
        _onSlimingStart.Invoke(new(pointId, position, Vector3.Zero));
        return true;
    }

    public void UpdateForcePoint(int pointId, Vector3 position)
    {
        if (!_pointsMap.TryGetValue(pointId, out var old))
            return;
        updater.UpdateForcePoint(pointId, position);
        _pointsMap[pointId] = position;
        _onSliming.Invoke(new(pointId, position, position - old));
    }

    public void RemoveForcePoint(int pointId)
    {
        if (!_pointsMap.Remove(pointId, out var last))
            return;
        updater.RemoveForcePoint(pointId);
        _onSlimingEnd.Invoke(new(pointId, last, Vector3.Zero));
    }
}
