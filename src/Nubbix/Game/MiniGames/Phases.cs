namespace Nubbix.Game.MiniGames;

// What an object of a game implements to take part in a phase of the play. The next phase may begin before the task ends,
// except that nobody leaves, or is asked to go on, before all are done.

/// <summary>The play begins.</summary>
public interface IStartGameHandler { Task StartGame(); }

/// <summary>The play rests. The scene's time stands still already.</summary>
public interface IPauseHandler { Task Pause(); }

/// <summary>The play goes on after a pause.</summary>
public interface IResumeHandler { Task Resume(); }

/// <summary>The play is lost.</summary>
public interface IGameOverHandler { Task GameOver(); }

/// <summary>A lost play goes on.</summary>
public interface IRespawnHandler { Task Respawn(); }

/// <summary>The scene makes room for a new play.</summary>
public interface IRestartHandler { Task Restart(); }

/// <summary>The player goes home.</summary>
public interface IQuitHandler { Task Quit(); }

/// <summary>Calls those who take part in the phases, in the order in which they came.</summary>
public interface IMiniGamesEventsProvider
{
    /// <summary>The handler hears of every phase whose interface it implements.</summary>
    void AddHandler(object handler);
    void RemoveHandler(object handler);
}
