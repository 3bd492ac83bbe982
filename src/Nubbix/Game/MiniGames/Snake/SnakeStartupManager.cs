using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Lays out the quilt, the first box and the first friend, who then waits for the player's tap.</summary>
public sealed class SnakeStartupManager(
    IInputService input, SnakeSegmentsManager segments, Field field, BoxSpawner boxes, IMiniGameManager game, FieldStateUpdater updater, Waits waits) : IInitializable
{
    private readonly InvokableEvent _onAnimationCompleted = new(), _onStart = new();
    private bool _isTapToStart;

    /// <summary>Everything is in its place.</summary>
    public Event OnAnimationCompleted => _onAnimationCompleted;
    public Event OnStart => _onStart;

    public void Initialize()
    {
        // also one that comes too early counts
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
