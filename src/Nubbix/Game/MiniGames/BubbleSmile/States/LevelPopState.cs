using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.States;

/// <summary>Base of the states that end by popping a set of bubbles.</summary>
public abstract class LevelPopState(Level level, PopEffects effects, Waits waits, TimeScale pace) : BaseLevelState(level, waits, pace)
{
    private const float ExplosionTime = 0.5f;

    /// <summary>Seconds from one bubble's pop to the next, and the maximum delay of any pop. The delays make a group pop outwards from the tapped bubble.</summary>
    private const float PopDelay = 0.025f, MaxPopDelay = 0.25f;

    protected async Task Pop(IReadOnlyList<LevelGridSlot> slots)
    {
        Level.RaiseMatch(slots);
        Level.UnhighlightAll();
        foreach (var (number, slot) in slots.Index())
            slot.Item!.PlayExplodeAnimation(Math.Min(number * PopDelay, MaxPopDelay), () => effects.Play(slot.Place));
        await Wait(ExplosionTime);
        foreach (var slot in slots)
            slot.Item = null;
        Level.SetState(GetStateCreator<LevelFillState>());
    }
}
