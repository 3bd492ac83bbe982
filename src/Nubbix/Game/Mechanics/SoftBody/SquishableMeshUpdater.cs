using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>A soft body that can be held in several places. Each frame shapes it anew from its rest shape and from what every hand does to it.</summary>
public sealed class SquishableMeshUpdater(UpdatableMeshData data) : IMeshUpdater
{
    private readonly Dough _dough = new(data);
    private readonly Dictionary<int, Hand> _holding = [];
    private readonly List<Hand> _hands = [];

    /// <summary>Pulls the skin at a vertex to an offset from where it took hold of it. A new offset moves it on.</summary>
    public void Pin(int vertex, Vector3 offset)
    {
        if (!_holding.TryGetValue(vertex, out var hand))
            _hands.Add(_holding[vertex] = hand = new Hand(_dough, vertex, data.Facing[vertex]));
        hand.Offset = offset;
    }

    public void Unpin(int vertex)
    {
        if (_holding.Remove(vertex, out var hand))
            hand.Offset = null;
    }

    public void Step(float seconds)
    {
        _dough.Reset();
        foreach (var hand in _hands)
            hand.Lean(seconds, _holding.Count);
        foreach (var hand in _hands)
            hand.Draw();
        foreach (var hand in _hands)
            hand.Pinch(seconds);
        _dough.RestOnFloor();
        _hands.RemoveAll(hand => hand.IsGone);
    }
}
