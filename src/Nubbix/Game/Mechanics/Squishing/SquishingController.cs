using System.Numerics;

namespace Nubbix.Game.Mechanics.Squishing;

/// <summary>Pins, moves and releases patches of the pet's skin for any caller, and raises an event for each change.</summary>
public sealed class SquishingController(IVerticesPinner verticesPinner)
{
    private readonly InvokableEvent<SquishingEvent> _onSquishingStart = new();
    private readonly InvokableEvent<SquishingEvent> _onSquishing = new();
    private readonly InvokableEvent<SquishingEvent> _onSquishingEnd = new();
    private readonly Dictionary<int, Vector3> _offsetsMap = [];
    private readonly Dictionary<int, IReadOnlyList<int>> _verticesGroups = [];

    public Event<SquishingEvent> OnSquishingStart => _onSquishingStart;
    public Event<SquishingEvent> OnSquishing => _onSquishing;
    public Event<SquishingEvent> OnSquishingEnd => _onSquishingEnd;

    public int PinGroup(IReadOnlyList<int> vertices, Vector3 offset)
    {
        var id = verticesPinner.PinGroup(vertices, offset);
        _offsetsMap[id] = offset;
        _verticesGroups[id] = vertices;
        _onSquishingStart.Invoke(new(id, offset, Vector3.Zero));
        return id;
    }

    public void UpdateGroupOffset(int groupId, Vector3 offset)
    {
        verticesPinner.UpdateGroupOffset(groupId, offset);
        var delta = offset - _offsetsMap[groupId];
        _offsetsMap[groupId] = offset;
        _onSquishing.Invoke(new(groupId, offset, delta));
    }

    public void UnpinGroup(int groupId)
    {
        verticesPinner.UnpinGroup(groupId);
        _onSquishingEnd.Invoke(new(groupId, _offsetsMap[groupId], Vector3.Zero));
    }

    public IReadOnlyList<int> GetVerticesGroup(int groupId) => _verticesGroups[groupId];
}
