namespace Nubbix.Game.Activities;

/// <summary>Checks whether one activity can be suggested to the player now.</summary>
public interface IGameActivityAvailabilityChecker
{
    /// <summary>Read it after Check: some checkers determine the activity there.</summary>
    GameActivityType ActivityType { get; }

    bool Check();
}
