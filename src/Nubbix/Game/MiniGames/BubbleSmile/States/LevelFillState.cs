using System.Numerics;
using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.States;

/// <summary>Drops bubbles row by row and spawns new ones until no slot is empty.</summary>
public sealed class LevelFillState(Level level, Random random, Waits waits, TimeScale pace) : BaseLevelState(level, waits, pace)
{
    private const float DropTime = 0.1f;

    /// <summary>A colour with fewer bubbles than this on the board is preferred for new bubbles, so that it can still be matched.</summary>
    private const int MinColorCount = 3;

    private static readonly BubbleType[] Types = Enum.GetValues<BubbleType>();

    private LevelGrid Grid => Level.Grid;

    protected override async Task Run()
    {
        while (Grid.PlayZone.Any(slot => slot.Item is null))
        {
            var dropped = FillPlayZone();
            Level.RaiseFill();
            if (dropped.Count > 0)
                await Wait(DropTime);
            foreach (var slot in dropped.Where(slot => !IsAboveHole(slot)))
                slot.Item!.Land();
            FillSpawnZone();
        }
        Level.SetState(GetStateCreator<LevelIdleState>());
    }

    /// <summary>Moves every bubble above an empty slot down by one row, working from the bottom. Returns the slots that were filled.</summary>
    private List<LevelGridSlot> FillPlayZone()
    {
        List<LevelGridSlot> dropped = [];
        foreach (var slot in Grid.PlayZone.Reverse())
        {
            var above = Grid.GetSlotAbove(slot);
            if (slot.Item is not null || above.Item is null)
                continue;
            if (above.Row == 0)
                above.Item.Appear();
            LevelGrid.SwapSlotsItems([above, slot], DropTime);
            dropped.Add(slot);
        }
        return dropped;
    }

    private bool IsAboveHole(LevelGridSlot slot) => Grid.PlayZone.Any(other => other.Column == slot.Column && other.Row > slot.Row && other.Item is null);

    private void FillSpawnZone()
    {
        var rareTypes = Grid.PlayZone.Select(slot => slot.Item).OfType<LevelItem>().CountBy(item => item.Type).Where(type => type.Value < MinColorCount).Select(type => type.Key).ToList();
        foreach (var slot in Grid.SpawnZone.Where(slot => slot.Item is null))
        {
            var types = rareTypes.Count > 0 ? rareTypes : (IReadOnlyList<BubbleType>)Types;
            var type = types[random.Next(types.Count)];
            rareTypes.Remove(type);
            slot.Item = Level.Spawn(type, slot.Place - new Vector2(0, Grid.SlotWidth / 2));
        }
    }
}
