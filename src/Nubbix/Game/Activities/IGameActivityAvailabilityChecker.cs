namespace Nubbix.Game.Activities;

/// <summary>Checks whether one activity can be suggested to the player now.</summary>
public interface IGameActivityAvailabilityChecker
{
    /// <summary>The activity to suggest. Read it after calling Check, because some checkers set it in that call.</summary>
    GameActivityType ActivityType { get; }

    bool Check();
}
