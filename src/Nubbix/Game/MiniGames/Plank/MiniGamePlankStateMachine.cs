using Nubbix.Game.MiniGames.Plank.States;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>State machine of a plank round: the first tap, then one plank after another. There is no pause state, because a pause stops scene time and ignores taps.</summary>
public sealed class MiniGamePlankStateMachine(Container container, IMiniGamesEventsProvider phases) : BaseStateMachine<PlankState>, IInitializable, IRespawnHandler
{
    protected override Container Container => container;

    public void Initialize()
    {
        phases.AddHandler(this);
        SetDefault();
    }

    public override void SetDefault() => SetState(BaseState.GetStateCreator<PlankStartGameState>());

    public Task Respawn()
    {
        SetState(BaseState.GetStateCreator<PlankRespawnState>());
        return Task.CompletedTask;
    }
}
