using System.Numerics;

namespace Engine;

public enum PointerPhase { Down, Move, Up }

/// <summary>
/// One finger, or the mouse (-1), in this frame. Positions are in the game's units: 720 x 1280, y upwards.
/// A lost one went up because the window lost it: it means no click.
/// </summary>
public readonly record struct Pointer(int Id, PointerPhase Phase, Vector2 Position, Vector2 Delta, bool IsLost = false);

/// <summary>The digits follow each other, so that <c>Key.Digit0 + 7</c> is the 7.</summary>
public enum Key { Back, Debug, Left, Right, Erase, Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9 }

/// <summary>What the player does. Hosts post events at any time; the game sees a steady picture for a whole frame.</summary>
public sealed class Input
{
    public const int Mouse = -1;

    /// <summary>The places of a path lie this close together, in units.</summary>
    private const float Stride = 16;

    private readonly Queue<Pointer> _posted = new();

    /// <summary>Each with how many presses and releases came before it.</summary>
    private readonly Queue<(Key Key, int Before)> _keys = new();
    private readonly List<Pointer> _pointers = [];
    private readonly List<Key> _pressed = [];
    private readonly HashSet<int> _changed = [];
    private readonly Dictionary<int, List<Vector2>> _paths = [];
    private Vector2 _turned;
    private int _seen;

    /// <summary>Pointers that went down, are held or went up in this frame. A held one is listed every frame, also at rest.</summary>
    public IReadOnlyList<Pointer> Pointers => _pointers;
    public IReadOnlyList<Key> Pressed => _pressed;

    /// <summary>
    /// The way of a pressed pointer in this frame, from where it was to where it is; a resting one has a single place. Whoever looks
    /// at each place misses nothing that a quick stroke crosses.
    /// </summary>
    public IReadOnlyList<Vector2> PathOf(int pointerId) => _paths[pointerId];

    /// <summary>Where the mouse is, pressed or not: the pet looks at it.</summary>
    public Vector2 Hover { get; private set; }

    /// <summary>How far the mouse's wheel wants to move what lies under it in this frame, in units.</summary>
    public Vector2 Wheel { get; private set; }

    /// <summary>How many presses and releases the game hasn't seen yet.</summary>
    internal int Waiting => _posted.Count(pointer => pointer.Phase != PointerPhase.Move);

    public void Down(int id, Vector2 position) => _posted.Enqueue(new(id, PointerPhase.Down, position, default));
    public void Move(int id, Vector2 position) => _posted.Enqueue(new(id, PointerPhase.Move, position, default));
    public void Up(int id, Vector2 position) => _posted.Enqueue(new(id, PointerPhase.Up, position, default));
    public void Turn(Vector2 wheel) => _turned += wheel;
    public void Press(Key key) => _keys.Enqueue((key, _seen + Waiting));

    /// <summary>Lifts every pointer, as when the window loses focus: nobody would hear of the release.</summary>
    public void ReleaseAll()
    {
        // those too whose press still waits for its frame
        foreach (var last in _pointers.Concat(_posted).GroupBy(pointer => pointer.Id).Select(changes => changes.Last()).ToArray())
        {
            if (last.Phase != PointerPhase.Up)
                _posted.Enqueue(last with { Phase = PointerPhase.Up, IsLost = true });
        }
    }

    internal void Advance()
    {
        (Wheel, _turned) = (_turned, Vector2.Zero);
        _pointers.RemoveAll(pointer => pointer.Phase == PointerPhase.Up);
        for (var i = 0; i < _pointers.Count; i++)
        {
            _pointers[i] = _pointers[i] with { Phase = PointerPhase.Move, Delta = default };
            BeginPath(_pointers[i]);
        }

        // a press and its release must reach the game in two frames, and each at its own place, so what a pointer does after the first of them waits
        _changed.Clear();
        while (_posted.TryPeek(out var next) && !_changed.Contains(next.Id))
        {
            if (next.Phase != PointerPhase.Move)
            {
                _changed.Add(next.Id);
                _seen++;
            }
            _posted.Dequeue();
            Apply(next);
        }

        // a key comes after the taps before it, or it would close what they were meant for
        _pressed.Clear();
        while (_keys.TryPeek(out var next) && next.Before <= _seen)
            _pressed.Add(_keys.Dequeue().Key);
    }

    private void Apply(Pointer next)
    {
        if (next.Id == Mouse)
            Hover = next.Position;
        var index = _pointers.FindIndex(pointer => pointer.Id == next.Id);
        if (index < 0)
        {
            if (next.Phase == PointerPhase.Down)
            {
                _pointers.Add(next);
                BeginPath(next);
            }
            return;
        }
        var held = _pointers[index];
        var phase = next.Phase == PointerPhase.Up ? PointerPhase.Up : held.Phase;
        var way = next.Position - held.Position;
        _pointers[index] = new(next.Id, phase, next.Position, held.Delta + way, next.IsLost);
        var strides = MathF.Ceiling(way.Length() / Stride);
        for (var i = 1; i <= strides; i++)
            _paths[next.Id].Add(held.Position + way * (i / strides));
    }

    private void BeginPath(Pointer pointer)
    {
        if (!_paths.TryGetValue(pointer.Id, out var path))
            _paths[pointer.Id] = path = [];
        path.Clear();
        path.Add(pointer.Position);
    }
}
