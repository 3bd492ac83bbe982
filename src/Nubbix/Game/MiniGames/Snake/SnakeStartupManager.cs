using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Plays the intro animation, in which the field, the first gift box and the first friend appear, then starts the round on a tap.</summary>
public sealed class SnakeStartupManager(
    IInputService input, SnakeSegmentsManager segments, Field field, BoxSpawner boxes, IMiniGameManager game, FieldStateUpdater updater, Waits waits) : IInitializable
{
    private readonly InvokableEvent _onAnimationCompleted = new(), _onStart = new();
    private bool _isTapToStart;

    /// <summary>Raised when the intro animation has finished.</summary>
    public Event OnAnimationCompleted => _onAnimationCompleted;
    public Event OnStart => _onStart;

    public void Initialize()
    {
        // a tap during the intro animation counts too
        input.PointerDown.AddListener(_ => _isTapToStart |= !game.IsPaused, waits.Owner);
        waits.Forget(Begin);
    }

    private async Task Begin()
    {
        await field.Appear();
        boxes.Spawn();
        await segments.Appear();
        _onAnimationCompleted.Invoke();
        await waits.Until(() => _isTapToStart && !game.IsPaused);
        _onStart.Invoke();
        game.StartGame();
        await updater.Run();
    }
}
