/*
 * Pop announces the match, plays the explosions, empties the slots and hands over to
 * LevelFillState.
 */
using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.States;

/// <summary>Base of the states that end by popping a set of bubbles.</summary>
public abstract class LevelPopState(Level level, PopEffects effects, Waits waits, TimeScale pace) : BaseLevelState(level, waits, pace)
{
    private const float ExplosionTime = 0.5f;

    protected async Task Pop(IReadOnlyList<LevelGridSlot> slots)
    {
        Level.RaiseMatch(slots);
        Level.UnhighlightAll();
        foreach (var slot in slots)
            slot.Item!.PlayExplodeAnimation(() => effects.Play(slot.Place));
        // The bubbles keep their slots until the explosion time is over, because LevelFillState
        // treats a slot without an item as a hole.
        await Wait(ExplosionTime);
        foreach (var slot in slots)
            slot.Item = null;
        Level.SetState(GetStateCreator<LevelFillState>());
    }
}
