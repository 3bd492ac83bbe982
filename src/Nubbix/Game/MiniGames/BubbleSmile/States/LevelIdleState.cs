namespace Nubbix.Game.MiniGames.BubbleSmile.States;

/// <summary>The board waits for the player.</summary>
public sealed class LevelIdleState : BaseState;
