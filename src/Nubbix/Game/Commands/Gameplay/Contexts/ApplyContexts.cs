using Nubbix.Game.Contexts;
using Nubbix.UI.Vivarok;

namespace Nubbix.Game.Commands.Gameplay.Contexts;

public sealed class ApplyMoodContext(GameContextsLoader contexts) : BaseContextApplyingCommand
{
    protected override ContextType GameContextPropertyType => ContextType.Mood;

    public override async Task Execute()
    {
        await NavigateTo<MoodScreen>();
        if (contexts.IsContextLoaded(ContextType.Mood))
            return;
        await contexts.UnloadAllContexts();
        await contexts.LoadContextOf(ContextType.Mood);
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
