using Nubbix.Services.Input;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>Keeps the stairs still until the player taps, at the start and after every pause.</summary>
public sealed class StairMasterStartGameProvider(StairsMover mover, IMiniGameManager game, IMiniGamesEventsProvider phases, IInputService input, Lifetime life) : IInitializable, IResumeHandler
{
    public bool IsWaiting { get; private set; }

    public void Initialize()
    {
        phases.AddHandler(this);
        input.PointerDown.AddListener(StartGame, life);
        Wait();
    }

    public Task Resume()
    {
        Wait();
        return Task.CompletedTask;
    }

    private void Wait()
    {
        IsWaiting = true;
        mover.Pace.Pause(this);
    }

    private void StartGame(InputPointer pointer)
    {
        if (!IsWaiting || game.IsPaused)
            return;
        IsWaiting = false;
        mover.Pace.Resume(this);
        game.StartGame();
    }
}
