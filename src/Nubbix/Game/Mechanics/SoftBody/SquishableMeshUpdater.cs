using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>Deforms a soft body that can be grabbed in several places. Each frame starts from the rest shape and applies all grabs.</summary>
public sealed class SquishableMeshUpdater(UpdatableMeshData data) : IMeshUpdater
{
    private readonly Dough _dough = new(data);
    private readonly Dictionary<int, Hand> _holding = [];
    private readonly List<Hand> _hands = [];

    /// <summary>The vertices released since the last step. They can't be grabbed again before the next one.</summary>
    private readonly HashSet<int> _released = [];

    /// <summary>Grabs a vertex and pulls it by an offset from the grab point. Call it again to update the offset.</summary>
    public void Pin(int vertex, Vector3 offset)
    {
        if (_released.Contains(vertex))
            return;
        if (!_holding.TryGetValue(vertex, out var hand))
            _hands.Add(_holding[vertex] = hand = new Hand(_dough, vertex, data.Facing[vertex]));
        hand.Offset = offset;
    }

    public void Unpin(int vertex)
    {
        if (!_holding.Remove(vertex, out var hand))
            return;
        hand.Offset = null;
        _released.Add(vertex);
    }

    public void Step(float seconds)
    {
        _released.Clear();
        _dough.Reset();
        foreach (var hand in _hands)
            hand.Lean(seconds, _holding.Count);
        foreach (var hand in _hands)
            hand.MoveNeighbourhood();
        foreach (var hand in _hands)
            hand.Pinch(seconds);
        _dough.RestOnFloor();
        _hands.RemoveAll(hand => hand.IsGone);
    }
}
