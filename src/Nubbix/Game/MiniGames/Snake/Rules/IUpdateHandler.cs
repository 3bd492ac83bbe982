namespace Nubbix.Game.MiniGames.Snake.Rules;

/// <summary>A rule that is applied on each step of the snake.</summary>
public interface IUpdateHandler
{
    /// <summary>Returns true to end the step and skip the remaining rules.</summary>
    Task<bool> Update(Direction direction);
}
