using System.Numerics;
using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.Controls;

/// <summary>A tap selects three adjacent bubbles. Another tap on them rotates them clockwise; a swipe over them rotates them in its direction.</summary>
public sealed class GroupsSelectionControl : ILevelControl
{
    private const float MaxTapSeconds = 0.4f;

    private readonly List<LevelGridSlot> _slotsQueue = [];
    private readonly Level _level;
    private readonly Clock _clock;
    private List<LevelGridSlot> _selectedSlots = [];
    private float _touchDuration;
    private int _selectionTouchesCount;
    private Vector2 _lastPlace, _lastTouchDelta;

    public GroupsSelectionControl(Level level, Clock clock)
    {
        (_level, _clock) = (level, clock);
        // clear the selection, because the selected bubbles may have popped
        level.OnMatch.AddListener(_ => _selectedSlots = []);
    }

    public void Begin(LevelGridSlot? slot, Vector2 place)
    {
        (_touchDuration, _lastPlace, _lastTouchDelta) = (0, place, default);
        _slotsQueue.Clear();
        Touch(slot, place);
    }

    public void Move(LevelGridSlot? slot, Vector2 place)
    {
        if (place == _lastPlace)
            _touchDuration += _clock.Delta;
        else
            (_lastTouchDelta, _lastPlace) = (place - _lastPlace, place);
        Touch(slot, place);
    }

    public void End(LevelGridSlot? slot, Vector2 place)
    {
        _touchDuration += _clock.Delta;
        if (slot is null)
            return;
        if (!_selectedSlots.Contains(slot))
            Select(slot, place);
        else if (++_selectionTouchesCount > 1 && _touchDuration <= MaxTapSeconds)
            _level.Swap(GetSlotsSequence());
    }

    private void Touch(LevelGridSlot? slot, Vector2 place)
    {
        if (slot is null)
            return;
        if (!_selectedSlots.Contains(slot))
            Select(slot, place);
        else if (_slotsQueue.LastOrDefault() != slot)
            _slotsQueue.Add(slot);
    }

    /// <summary>
    /// Selects a triangle of three slots: the given slot, its neighbours that were already selected, and as many neighbours nearest to the pointer as are still
    /// needed.
    /// </summary>
    private void Select(LevelGridSlot slot, Vector2 place)
    {
        _selectedSlots = [slot, .. _selectedSlots.Where(slot.Neighbors.Contains)];
        _selectedSlots.AddRange(_selectedSlots.GetIntersectingNeighbors().OrderBy(next => Vector2.DistanceSquared(next.Place, place)).Take(Triangles.Corners - _selectedSlots.Count).ToArray());
        _selectionTouchesCount = 0;
        _level.UnhighlightAll();
        _level.Pick(_selectedSlots);
    }

    /// <summary>Returns the selected slots in rotation order: along the swipe, or clockwise for a tap.</summary>
    private IEnumerable<LevelGridSlot> GetSlotsSequence()
    {
        if (_slotsQueue is [var only] && _lastTouchDelta != default && FindNext(only) is { } next)
            _slotsQueue.Add(next);
        return _slotsQueue.Count > 1
            ? _slotsQueue.AsEnumerable().Reverse().Distinct().Reverse().Concat(_selectedSlots).Distinct()
            : _selectedSlots.Clockwise();
    }

    /// <summary>For a short swipe that stays within one slot, returns the next slot in the swipe's direction if that slot is selected, or else null.</summary>
    private LevelGridSlot? FindNext(LevelGridSlot slot)
    {
        var step = Vector2.Normalize(_lastTouchDelta) * _level.Grid.SlotWidth / 5;
        var place = slot.Place;
        while (_level.Grid.FindSlot(place) == slot)
            place += step;
        return _level.Grid.FindSlot(place) is { } next && _selectedSlots.Contains(next) ? next : null;
    }
}
