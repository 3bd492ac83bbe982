/*
 * Keeps items in the order they were added and counts the enumerations in progress. While any
 * runs, Remove leaves a null hole instead of shifting later items, so the enumerators' indices
 * stay valid. Disposing the last enumerator closes the holes; foreach does this itself, but a
 * manual enumeration must call Dispose exactly once.
 */
namespace Engine;

/// <summary>An ordered list that may be modified during enumeration. Removed items are skipped immediately; added items appear in the next enumeration.</summary>
public sealed class Roster<T> where T : class
{
    private readonly List<T?> _items = [];
    private int _enumerators;
    private bool _hasHoles;

    /// <summary>
    /// Excludes holes, so it can be lower than _items.Count during an enumeration.
    /// </summary>
    public int Count { get; private set; }

    public void Add(T item)
    {
        _items.Add(item);
        Count++;
    }

    public bool Remove(T item)
    {
        var index = _items.IndexOf(item);
        if (index < 0)
            return false;

        Count--;
        if (_enumerators == 0)
        {
            _items.RemoveAt(index);
        }
        else
        {
            _items[index] = null;
            _hasHoles = true;
        }
        return true;
    }

    public Enumerator GetEnumerator() => new(this);

    private void Compact()
    {
        // When a nested loop ends, the holes stay, because the outer loop still relies on its
        // index.
        if (_enumerators > 0 || !_hasHoles)
            return;
        _items.RemoveAll(item => item is null);
        _hasHoles = false;
    }

    public struct Enumerator : IDisposable
    {
        private readonly Roster<T> _roster;
        private readonly int _end;
        private int _next;

        internal Enumerator(Roster<T> roster)
        {
            _roster = roster;
            // Fixed at the start: with three items, one added during the loop lands at index 3 and
            // isn't visited.
            _end = roster._items.Count;
            roster._enumerators++;
            Current = null!;
        }

        public T Current { get; private set; }

        public bool MoveNext()
        {
            while (_next < _end)
            {
                if (_roster._items[_next++] is not { } item)
                    continue;
                Current = item;
                return true;
            }
            return false;
        }

        public readonly void Dispose()
        {
            _roster._enumerators--;
            _roster.Compact();
        }
    }
}
