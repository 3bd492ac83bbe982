namespace Nubbix.Game.MiniGames.Snake.Rules;

/// <summary>A rule for what a step does.</summary>
public interface IUpdateHandler
{
    /// <summary>True ends the step: the rules behind this one don't apply.</summary>
    Task<bool> Update(Direction direction);
}
