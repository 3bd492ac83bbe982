/*
 * Pairs each care context with the command that enters it, so that code holding a plain
 * ContextInstance can switch context without knowing the command's type. The settings record keeps
 * these pairs in stepping order, and Home is the ready-made set.
 */
using Nubbix.Game.Commands.Gameplay.Contexts;

namespace Nubbix.Game.Contexts.ContextController;

/// <summary>A care context and the command that enters it.</summary>
public abstract record ContextInstance(ContextType ContextType)
{
    public abstract Task ChangeContext(Container container, bool isActivated);
}

public sealed record ContextInstance<T>(ContextType ContextType) : ContextInstance(ContextType) where T : BaseContextApplyingCommand
{
    /// <summary>
    /// Sets the flag before Execute; the returned task is the command's own, so awaiting it waits
    /// for the command.
    /// </summary>
    public override Task ChangeContext(Container container, bool isActivated) => Command.Create<T>(container).SetActivationFlag(isActivated).Execute();
}

/// <summary>Lists the contexts in the order in which the arrow buttons step through them.</summary>
public sealed record ContextControlSystemSettings(params IReadOnlyList<ContextInstance> ContextInstances)
{
    public bool IsLooped { get; init; } = true;
    public int DefaultContext { get; init; }
    public bool ActivateDefaultAutomatically { get; init; } = true;

    /// <summary>
    /// Hygiene is entered through the washing command; Cleaning and Washing have no entries of
    /// their own here.
    /// </summary>
    public static readonly ContextControlSystemSettings Home = new(
        new ContextInstance<ApplyMoodContext>(ContextType.Mood),
        new ContextInstance<ApplySatietyContext>(ContextType.Satiety),
        new ContextInstance<ApplyWashingContext>(ContextType.Hygiene),
        new ContextInstance<ApplyEnergyContext>(ContextType.Energy));
}
