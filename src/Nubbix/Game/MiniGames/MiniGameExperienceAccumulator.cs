namespace Nubbix.Game.MiniGames;

/// <summary>The experience of all plays since the player left home.</summary>
public sealed class MiniGameExperienceAccumulator
{
    public int TotalExperience { get; private set; }

    public void AddExperience(int experience) => TotalExperience += experience;
}
