using Nubbix.Game.MiniGames.Plank.States;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>
/// The course of a play: a first tap, then plank after plank. A pause needs no state: the scene's time rests, and taps don't count,
/// so that everything goes on where it was.
/// </summary>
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
