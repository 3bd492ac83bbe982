/*
 * Each command opens the screen of one care context through the base class's NavigateTo, which
 * records the context type given here and may first wait for an advert. The commands differ in
 * what follows: mood and hygiene keep just their own game context loaded, satiety and energy
 * unload them all, and cleaning and washing leave the loaded ones as they are.
 */
using Nubbix.Game.Contexts;
using Nubbix.UI.Vivarok;

namespace Nubbix.Game.Commands.Gameplay.Contexts;

public sealed class ApplyMoodContext(GameContextsLoader contexts) : BaseContextApplyingCommand
{
    /// <summary>
    /// Recorded in the game statistics and appended to the advert placement's name.
    /// </summary>
    protected override ContextType GameContextPropertyType => ContextType.Mood;

    public override async Task Execute()
    {
        // Navigation comes first: it throws OperationCanceledException when a later change
        // overtakes this one, and the loaded contexts are then left to that later change.
        await NavigateTo<MoodScreen>();
        await contexts.LoadOnly(ContextType.Mood);
    }
}

public sealed class ApplySatietyContext(GameContextsLoader contexts) : BaseContextApplyingCommand
{
    protected override ContextType GameContextPropertyType => ContextType.Satiety;

    public override async Task Execute()
    {
        await NavigateTo<SatietyScreen>();
        await contexts.UnloadAllContexts();
    }
}

public sealed class ApplyEnergyContext(GameContextsLoader contexts) : BaseContextApplyingCommand
{
    protected override ContextType GameContextPropertyType => ContextType.Energy;

    public override async Task Execute()
    {
        await NavigateTo<EnergyScreen>();
        await contexts.UnloadAllContexts();
    }
}

/// <summary>Opens the cabinet screen, where the player chooses between washing and cleaning.</summary>
public sealed class ApplyHygieneContext(GameContextsLoader contexts) : BaseContextApplyingCommand
{
    protected override ContextType GameContextPropertyType => ContextType.Hygiene;

    public override async Task Execute()
    {
        await NavigateTo<HygieneScreen>();
        await contexts.LoadOnly(ContextType.Hygiene);
    }
}

public sealed class ApplyCleaningContext : BaseContextApplyingCommand
{
    protected override ContextType GameContextPropertyType => ContextType.Cleaning;

    public override Task Execute() => NavigateTo<CleaningScreen>();
}

public sealed class ApplyWashingContext : BaseContextApplyingCommand
{
    protected override ContextType GameContextPropertyType => ContextType.Washing;

    public override Task Execute() => NavigateTo<WashingScreen>();
}
