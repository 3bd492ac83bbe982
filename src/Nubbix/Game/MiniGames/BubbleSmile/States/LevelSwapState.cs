/*
 * Exchanges the bubbles of the given slots, then raises the swap event and moves on to
 * LevelCheckState.
 */
using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.States;

/// <summary>Animates the player's swap and then checks for matches.</summary>
public sealed class LevelSwapState(List<LevelGridSlot> slotsToSwap, Level level, Waits waits, TimeScale pace) : BaseLevelState(level, waits, pace)
{
    private const float SwapTime = 0.2f;

    protected override async Task Run()
    {
        LevelGrid.SwapSlotsItems(slotsToSwap, SwapTime);
        // Waits as long as the animation lasts, so that matching starts only afterwards.
        await Wait(SwapTime);
        Level.RaiseSwap();
        Level.SetState(GetStateCreator<LevelCheckState>());
    }
}
