namespace Nubbix.Game.MiniGames.Plank.States;

/// <summary>Plays the outcome of a plank: a crossing or a fall. Taps are ignored meanwhile.</summary>
public sealed class PlankAnimationState(
    MiniGamePlankStateMachine machine, PlankGameplayManager gameplay, PlankAnimationManager animations, IMiniGameManager game, Waits waits, TimeScale pace, bool isAlive) : PlankState
{
    private const float ShockTime = 3;

    public static Func<Container, PlankState> GetStateCreator(bool isAlive) => container => container.Create<PlankAnimationState>(isAlive);

    public override void Enter() => waits.Forget(isAlive ? Cross() : Fall());

    private async Task Cross()
    {
        await animations.AliveAnimation();
        await gameplay.InitNextLevel();
        machine.SetState(GetStateCreator<PlankStrapState>());
    }

    private async Task Fall()
    {
        await animations.AnimationOfDeath();
        await waits.Delay(ShockTime, pace);
        game.GameOver();
    }
}
