using System.Numerics;

namespace Engine;

public enum PointerPhase { Down, Move, Up }

/// <summary>
/// The state of one touch, or the mouse (ID -1), in this frame. Positions are in screen units: 720 x 1280, y upwards. IsLost marks a release forced by loss of
/// focus, which is not a click.
/// </summary>
public readonly record struct Pointer(int Id, PointerPhase Phase, Vector2 Position, Vector2 Delta, bool IsLost = false);

/// <summary>The keys that the game uses. The digits are consecutive, so <c>Key.Digit0 + 7</c> is the 7 key.</summary>
public enum Key { Back, Debug, Left, Right, Erase, Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9 }

/// <summary>Pointer and keyboard input. Hosts post events at any time; the game sees a snapshot that stays constant during a frame.</summary>
public sealed class Input
{
    public const int Mouse = -1;

    /// <summary>Maximum distance between consecutive points of a pointer's path, in screen units.</summary>
    private const float Stride = 16;

    private readonly Queue<Pointer> _posted = new();

    /// <summary>Queued keys, each with the number of pointer presses and releases that came before it.</summary>
    private readonly Queue<(Key Key, int Before)> _keys = new();
    private readonly List<Pointer> _pointers = [];
    private readonly List<Key> _pressed = [];
    private readonly HashSet<int> _changed = [];
    private readonly Dictionary<int, List<Vector2>> _paths = [];
    private Vector2 _turned;
    private int _seen;

    /// <summary>Pointers that went down, are held or went up in this frame. A held pointer is listed every frame, even if it doesn't move.</summary>
    public IReadOnlyList<Pointer> Pointers => _pointers;
    public IReadOnlyList<Key> Pressed => _pressed;

    /// <summary>
    /// Returns the points that a pressed pointer passed in this frame, or a single point if it didn't move. Test each point to catch objects that a fast swipe
    /// crosses.
    /// </summary>
    public IReadOnlyList<Vector2> PathOf(int pointerId) => _paths[pointerId];

    /// <summary>The mouse position in screen units, whether or not a button is pressed.</summary>
    public Vector2 Hover { get; private set; }

    /// <summary>The mouse wheel's scroll distance in this frame, in screen units.</summary>
    public Vector2 Wheel { get; private set; }

    /// <summary>Number of queued presses and releases.</summary>
    internal int Waiting => _posted.Count(pointer => pointer.Phase != PointerPhase.Move);

    public void Down(int id, Vector2 position) => _posted.Enqueue(new(id, PointerPhase.Down, position, default));
    public void Move(int id, Vector2 position) => _posted.Enqueue(new(id, PointerPhase.Move, position, default));
    public void Up(int id, Vector2 position) => _posted.Enqueue(new(id, PointerPhase.Up, position, default));
    public void Turn(Vector2 wheel) => _turned += wheel;
    public void Press(Key key) => _keys.Enqueue((key, _seen + Waiting));

    /// <summary>Releases all pointers. Call it when the window loses focus, because the real release would never arrive.</summary>
    public void ReleaseAll()
    {
        // also release pointers whose press is still queued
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

        // at most one press or release per pointer and frame, so that each is seen at its own position; later events stay queued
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

        // a key press waits for the taps queued before it; otherwise the key could close the screen that those taps were meant for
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
