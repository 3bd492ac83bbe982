using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Contexts;
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.Properties.Visualizers;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>Returns to the hygiene cabinet shortly after the last dirt spot is removed, unless the player has already left.</summary>
public sealed class CleaningFinishingTracker(CleaningStateMachine cleaning, DirtSpotPicker spots, CleanReaction cleanReaction, IGameStatsService stats, Container container, Waits waits) : IInitializable
{
    private const float Pause = 0.3f, FirstLook = 1.6f;

    /// <summary>Starts watching for the last spot's removal. If the pet is already clean, it shows the happy reaction and returns to the cabinet.</summary>
    public void Initialize()
    {
        cleaning.OnCleaningEnd.AddListener(_ => ReturnIfClean(Pause), waits.Owner);
        ReturnIfClean(FirstLook);
    }

    private void ReturnIfClean(float pause)
    {
        if (spots.DirtDictionary.Count > 0)
            return;
        cleanReaction.Show();
        waits.Forget(Return(pause));
    }

    private async Task Return(float pause)
    {
        await waits.Delay(pause);
        if (stats.CurrentContextPropertyType == ContextType.Cleaning)
            await container.Create<ApplyHygieneContext>().Execute();
    }
}
