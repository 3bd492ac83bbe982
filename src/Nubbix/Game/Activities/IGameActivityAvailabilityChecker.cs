namespace Nubbix.Game.Activities;

/// <summary>Knows whether one activity is worth the player's while now.</summary>
public interface IGameActivityAvailabilityChecker
{
    /// <summary>Some know only after the check what they stand for.</summary>
    GameActivityType ActivityType { get; }

    bool Check();
}
