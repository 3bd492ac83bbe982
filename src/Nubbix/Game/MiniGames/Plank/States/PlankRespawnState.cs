namespace Nubbix.Game.MiniGames.Plank.States;

/// <summary>Puts Peppy back on the last roof, with a new plank.</summary>
public sealed class PlankRespawnState(
    MiniGamePlankStateMachine machine, PlankGameplayManager gameplay, BuildingsSpawner spawner, PlankAnimationManager animations, Waits waits) : PlankState
{
    public override void Enter() => waits.Forget(Respawn());

    private async Task Respawn()
    {
        gameplay.RespawnOnCurrentLvl();
        await animations.RespawnPeppy(spawner.BuildingFirst.Place);
        machine.SetState(GetStateCreator<PlankStrapState>());
    }
}
