using System.ComponentModel;
using System.Numerics;

namespace Nubbix.Game.MiniGames.BubbleSmile.Board;

/// <summary>A hexagonal grid as wide as the screen, centred on the origin. Odd rows are shifted half a slot to the right.</summary>
public sealed class LevelGrid
{
    private readonly LevelGridSlot[,] _slots;
    private readonly Vector2 _first;

    public LevelGrid(BubbleGameConfig config)
    {
        SlotWidth = Camera.Screen.X / (config.Columns + 1);
        _first = new Vector2((0.25f - config.Columns / 2f) * SlotWidth, (config.Rows + 1) / 2f * RowHeight);
        _slots = new LevelGridSlot[config.Rows + 1, config.Columns];
        for (var row = 0; row <= config.Rows; row++)
        {
            for (var column = 0; column < config.Columns; column++)
                _slots[row, column] = new LevelGridSlot(row, column, GetPlace(row, column));
        }
        SpawnZone = [.. _slots.Cast<LevelGridSlot>().Take(config.Columns)];
        PlayZone = [.. _slots.Cast<LevelGridSlot>().Skip(config.Columns)];
        foreach (var slot in PlayZone)
        {
            foreach (var direction in Enum.GetValues<OffsetDirection>())
            {
                var (columns, rows) = GetDirectionOffset(slot, direction);
                slot.SetNeighbor(direction, PlayZone.FirstOrDefault(other => other.Row == slot.Row + rows && other.Column == slot.Column + columns));
            }
        }
    }

    public float SlotWidth { get; }

    /// <summary>The hidden row 0, where new bubbles spawn.</summary>
    public IReadOnlyList<LevelGridSlot> SpawnZone { get; }

    /// <summary>The visible slots, row by row. Only these have neighbours.</summary>
    public IReadOnlyList<LevelGridSlot> PlayZone { get; }

    private float RowHeight => SlotWidth * MathF.Sqrt(3) / 2;

    public LevelGridSlot GetSlotAbove(LevelGridSlot slot) => _slots[slot.Row - 1, slot.Column];

    /// <summary>Returns the play zone slot nearest to a position in UI units from the screen's centre, or null outside the play zone.</summary>
    public LevelGridSlot? FindSlot(Vector2 place)
    {
        var nearest = (int)MathF.Round((_first.Y - place.Y) / RowHeight);
        var (row, column) = Enumerable.Range(nearest - 1, 3)
            .Select(row => (Row: row, Column: (int)MathF.Round((place.X - _first.X) / SlotWidth - Shift(row))))
            .MinBy(slot => Vector2.DistanceSquared(GetPlace(slot.Row, slot.Column), place));
        return row > 0 && row < _slots.GetLength(0) && column >= 0 && column < _slots.GetLength(1) ? _slots[row, column] : null;
    }

    /// <summary>Moves each slot's bubble to the next slot, and the last one's to the first.</summary>
    public static void SwapSlotsItems(IReadOnlyList<LevelGridSlot> slots, float seconds)
    {
        if (slots.Count == 0)
            return;
        var last = slots[^1].Item;
        for (var i = slots.Count - 1; i > 0; i--)
            slots[i].Item = slots[i - 1].Item;
        slots[0].Item = last;
        foreach (var slot in slots)
            slot.Item?.MoveTo(slot.Place, seconds);
    }

    private static (int Columns, int Rows) GetDirectionOffset(LevelGridSlot slot, OffsetDirection direction)
    {
        var left = (int)(2 * Shift(slot.Row)) - 1;
        return direction switch
        {
            OffsetDirection.L => (-1, 0),
            OffsetDirection.R => (1, 0),
            OffsetDirection.TL => (left, -1),
            OffsetDirection.TR => (left + 1, -1),
            OffsetDirection.BL => (left, 1),
            OffsetDirection.BR => (left + 1, 1),
            _ => throw new InvalidEnumArgumentException($"Unknown OffsetDirection: {direction}"),
        };
    }

    private static float Shift(int row) => row % 2 == 0 ? 0 : 0.5f;

    private Vector2 GetPlace(int row, int column) => _first + new Vector2((column + Shift(row)) * SlotWidth, -row * RowHeight);
}
