using Nubbix.Game.MiniGames.StuffNinja.Slicing;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>Ends the player's first round of the slicing game after a few slices.</summary>
public sealed class TutorialSlicingManager : CountingTutorialManager
{
    public TutorialSlicingManager(int slicesCount, SignalBus signals, MiniGameModalProcessor modals, PlayTime time, Waits waits)
        : base(slicesCount, modals, time, waits, resultDelay: 1) => signals.Subscribe<CommonItemSlicingSignal>(Count);
}
