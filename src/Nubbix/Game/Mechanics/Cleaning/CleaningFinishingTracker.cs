using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Contexts;
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.Properties.Visualizers;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>Returns to the hygiene cabinet shortly after the last dirt spot is removed, unless the player has already left.</summary>
public sealed class CleaningFinishingTracker(CleaningStateMachine cleaning, DirtSpotPicker spots, CleanReaction cleanReaction, IGameStatsService stats, Container container, Waits waits) : IInitializable
{
    private const float Pause = 0.3f;

    /// <summary>Starts watching for the last spot's removal. A pet that is already clean shows its happy reaction.</summary>
    public void Initialize()
    {
        cleaning.OnCleaningEnd.AddListener(_ => ReturnIfClean(), waits.Owner);
        if (spots.DirtDictionary.Count == 0)
            cleanReaction.Show();
    }

    private void ReturnIfClean()
    {
        if (spots.DirtDictionary.Count > 0)
            return;
        cleanReaction.Show();
        waits.Forget(Return);
    }

    private async Task Return()
    {
        await waits.Delay(Pause);
        if (stats.CurrentContextPropertyType == ContextType.Cleaning)
            await container.Create<ApplyHygieneContext>().Execute();
    }
}
