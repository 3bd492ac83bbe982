using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Contexts;
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.Properties.Visualizers;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>A moment after the last spot the player stands before the cabinet again, unless he has left by himself.</summary>
public sealed class CleaningFinishingTracker(CleaningStateMachine cleaning, DirtSpotPicker spots, Gladness gladness, IGameStatsService stats, Container container, Waits waits) : IInitializable
{
    private const float Pause = 0.3f, FirstLook = 1.6f;

    /// <summary>A clean pet has nothing to do here but to be glad of it.</summary>
    public void Initialize()
    {
        cleaning.OnCleaningEnd.AddListener(_ => ReturnIfClean(Pause), waits.Owner);
        ReturnIfClean(FirstLook);
    }

    private void ReturnIfClean(float pause)
    {
        if (spots.DirtDictionary.Count > 0)
            return;
        gladness.Show();
        waits.Forget(Return(pause));
    }

    private async Task Return(float pause)
    {
        await waits.Delay(pause);
        if (stats.CurrentContextPropertyType == ContextType.Cleaning)
            await container.Create<ApplyHygieneContext>().Execute();
    }
}
