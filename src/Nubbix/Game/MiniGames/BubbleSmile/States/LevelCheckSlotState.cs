using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.States;

/// <summary>Highlights and pops the tapped group, even if it is a single bubble.</summary>
public sealed class LevelCheckSlotState(LevelGridSlot slotToCheck, Level level, PopEffects effects, Waits waits, TimeScale pace)
    : LevelPopState(level, effects, waits, pace)
{
    private const float HighlightTime = 0.2f;

    protected override async Task Run()
    {
        var group = slotToCheck.GetGroup();
        Level.Pick(group);
        await Wait(HighlightTime);
        await Pop(group);
    }
}
