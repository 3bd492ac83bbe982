using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>Keeps the stairs still until the player taps, at the start and after every pause.</summary>
public sealed class StairMasterStartGameProvider(
    StairsMover mover, IMiniGameManager game, IMiniGamesEventsProvider phases, IInputService input, Canvases canvases, Waits waits, Lifetime life) : IInitializable, IResumeHandler
{
    /// <summary>Seconds after loading during which a tap doesn't start the game.</summary>
    private const double StartDelay = 1.5;

    private bool _hasStarted;

    public bool IsWaiting { get; private set; }

    public void Initialize()
    {
        phases.AddHandler(this);
        Wait();
        waits.Forget(AcceptStart());
        input.PointerUp.AddListener(pointer => waits.Forget(Release(pointer)), life);
    }

    public Task Resume()
    {
        Wait();
        return Task.CompletedTask;
    }

    /// <summary>Lets the stairs move.</summary>
    public void GoOn()
    {
        IsWaiting = false;
        mover.Pace.Resume(this);
    }

    private void Wait()
    {
        IsWaiting = true;
        mover.Pace.Pause(this);
    }

    private async Task AcceptStart()
    {
        await waits.Delay(StartDelay);
        input.PointerDown.AddListener(StartGame, life);
        // also start for a press that began during the delay and is still held
        input.PointerMove.AddListener(StartGame, life);
    }

    private void StartGame(InputPointer pointer)
    {
        if (_hasStarted || game.IsPaused)
            return;
        _hasStarted = true;
        GoOn();
        game.StartGame();
    }

    /// <summary>
    /// Ends the wait after a pause, unless the pointer is released over a button. The stairs move from the next frame on, so that the releasing tap doesn't also
    /// change the lane.
    /// </summary>
    private async Task Release(InputPointer pointer)
    {
        if (!_hasStarted || !IsWaiting || game.IsPaused || canvases.Hit(pointer.Position) is not null)
            return;
        await waits.NextFrame();
        GoOn();
    }
}
