namespace Nubbix.Game.MiniGames.Snake.Rules;

/// <summary>Stops the snake while the tutorial waits for the player.</summary>
public sealed class TutorialUpdateHandler : IUpdateHandler
{
    public bool ShouldStop { get; set; }

    public Task<bool> Update(Direction direction) => Task.FromResult(ShouldStop);
}
