using System.Numerics;
using Nubbix.Game.Mechanics.SoftBody;

namespace Nubbix.Game.Mechanics.Squishing;

public class VerticesPinner(SquishableMeshUpdater updater) : IVerticesPinner
{
    private const int MaxGroups = 1024;

    private readonly Dictionary<int, IReadOnlyList<int>> _pinnedGroups = [];
    private int _groupIdIterator;

    public virtual int PinGroup(IReadOnlyList<int> vertices, Vector3 offset)
    {
        var id = _groupIdIterator % MaxGroups;
        _groupIdIterator = id + 1;
        _pinnedGroups[id] = vertices;
        updater.Pin(vertices[0], offset);
        return id;
    }

    public virtual void UpdateGroupOffset(int groupId, Vector3 offset)
    {
        if (_pinnedGroups.TryGetValue(groupId, out var vertices))
            updater.Pin(vertices[0], offset);
    }

    public virtual void UnpinGroup(int groupId)
    {
        if (_pinnedGroups.Remove(groupId, out var vertices))
            updater.Unpin(vertices[0]);
    }
}
