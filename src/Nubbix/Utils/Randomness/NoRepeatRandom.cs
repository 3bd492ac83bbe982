namespace Nubbix.Utils;

/// <summary>A shuffle bag: returns every item once before any repeats, and never the same item twice in a row.</summary>
public sealed class NoRepeatRandom<T>(Random random)
{
    private readonly Queue<T> _queue = [];
    private IReadOnlyList<T> _things = [];
    private T? _last;

    /// <summary>Returns the next item. If the list's contents differ from those in the previous call, a new shuffle starts.</summary>
    public T GetRandom(IReadOnlyList<T> things)
    {
        if (!things.SequenceEqual(_things))
            _queue.Clear();
        _things = things;
        if (_queue.Count == 0)
            Refill();
        return _last = _queue.Dequeue();
    }

    private void Refill()
    {
        var round = _things.ToArray();
        random.Shuffle(round);
        if (Equals(round[0], _last))
            (round[0], round[^1]) = (round[^1], round[0]);
        foreach (var thing in round)
            _queue.Enqueue(thing);
    }
}
