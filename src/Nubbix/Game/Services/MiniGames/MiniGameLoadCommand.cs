using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Contexts;
using Nubbix.Game.MiniGames;
using Nubbix.Services.Scenes;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.Services.MiniGames;

/// <summary>Parameters for loading a mini game. ExtraArgs are bound in the game's scene, each under its own type.</summary>
public readonly record struct MiniGameLoadingParams(
    MiniGameType Type, int Multiplier = 1, Action? OnBeforeLoad = null, IReadOnlyList<object>? ExtraArgs = null, bool IgnoreEnergy = false);

/// <summary>Loads a mini game from any scene, after the energy check. If loading fails, it returns to the home.</summary>
public sealed class MiniGameLoadCommand(
    Container container, EnergyCheck energy, SignalBus signals, SceneTravel travel, Log log,
    [Inject(NavigatorId.RootScreens)] StackNavigator screens, [Inject(NavigatorId.RootModals)] QueueNavigator modals) : Command
{
    public const string MultiplierId = "Multiplier";

    private MiniGameLoadingParams _loading;

    public MiniGameLoadCommand WithParams(MiniGameLoadingParams loading)
    {
        _loading = loading;
        return this;
    }

    /// <summary>Completes immediately, without waiting for the energy prompt or the loading.</summary>
    public override Task Execute()
    {
        if (_loading.IgnoreEnergy)
            Go();
        else
            energy.Pass(Go);
        return Task.CompletedTask;
    }

    private void Go()
    {
        signals.Fire(new MiniGameStartedEvent(_loading.Type));
        while (screens.Current is not null)
            screens.Pop();
        _loading.OnBeforeLoad?.Invoke();
        // run in the root scope: the caller's scope is disposed during the scene change
        container.Root.Resolve<Waits>().Forget(Load);
    }

    private async Task Load()
    {
        try
        {
            await travel.GoTo(_loading.Type.ToString(), Bind);
        }
        catch (Exception exception) when (!container.Root.Lifetime.IsEnded)
        {
            log.Error($"{_loading.Type} can't be played", exception);
            await ReturnHome();
        }
    }

    private void Bind(Container game)
    {
        foreach (var argument in _loading.ExtraArgs ?? [])
            game.Instance(argument);
        game.Value(Math.Max(_loading.Multiplier, 1), MultiplierId);
        game.Value(_loading.Type);
    }

    /// <summary>Returns to the home. Rounds that the player finished before the failed load still affect the pet's needs.</summary>
    private async Task ReturnHome()
    {
        var impact = _loading.ExtraArgs?.OfType<MiniGameImpactAccumulator>().FirstOrDefault();
        impact?.CollectTotalImpact();
        await Create<ApplyMainGameState>(container.Root, impact?.TotalImpact ?? [], ContextType.Mood).Execute();
        modals.Enqueue<BrokenGameModal>();
    }
}
