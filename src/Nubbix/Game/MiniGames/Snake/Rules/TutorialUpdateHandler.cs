namespace Nubbix.Game.MiniGames.Snake.Rules;

/// <summary>The row stands still until the player has learned how to lead it.</summary>
public sealed class TutorialUpdateHandler : IUpdateHandler
{
    public bool ShouldStop { get; set; }

    public Task<bool> Update(Direction direction) => Task.FromResult(ShouldStop);
}
