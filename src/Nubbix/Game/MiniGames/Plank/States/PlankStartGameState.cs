namespace Nubbix.Game.MiniGames.Plank.States;

/// <summary>Waits for the first tap, then spawns Peppy and the first target roof.</summary>
public sealed class PlankStartGameState(
    MiniGamePlankStateMachine machine, PressablePanel panel, PlankGameplayManager gameplay, PlankAnimationManager animations, IMiniGameManager game, Waits waits) : PlankState
{
    public override void Enter() => panel.OnPointerDownEvent.AddListener(Begin);
    public override void Exit() => panel.OnPointerDownEvent.RemoveListener(Begin);

    private void Begin()
    {
        game.StartGame();
        gameplay.InitStartLevel();
        waits.Forget(animations.SpawnPeppyAnimation());
        machine.SetState(GetStateCreator<PlankStrapState>());
    }
}
