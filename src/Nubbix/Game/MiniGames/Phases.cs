namespace Nubbix.Game.MiniGames;

// A game object implements these interfaces to be called in the phases of a round. The next phase may start before a handler's task ends, but the continue modal,
// a restart and a quit wait for all handlers.

/// <summary>Called when the round starts.</summary>
public interface IStartGameHandler { Task StartGame(); }

/// <summary>Called when the round is paused. Scene time has already stopped.</summary>
public interface IPauseHandler { Task Pause(); }

/// <summary>Called when the round resumes after a pause.</summary>
public interface IResumeHandler { Task Resume(); }

/// <summary>Called when the round is lost.</summary>
public interface IGameOverHandler { Task GameOver(); }

/// <summary>Called when a lost round continues.</summary>
public interface IRespawnHandler { Task Respawn(); }

/// <summary>Called before the scene is replaced for a new round.</summary>
public interface IRestartHandler { Task Restart(); }

/// <summary>Called before the player returns to the home screen.</summary>
public interface IQuitHandler { Task Quit(); }

/// <summary>Calls the phase handlers in the order in which they were added.</summary>
public interface IMiniGamesEventsProvider
{
    /// <summary>Adds a handler, which is called for every phase whose interface it implements.</summary>
    void AddHandler(object handler);
    void RemoveHandler(object handler);
}
