namespace Nubbix.Game.MiniGames;

/// <summary>Sums the experience of all rounds since the player left the home screen.</summary>
public sealed class MiniGameExperienceAccumulator
{
    public int TotalExperience { get; private set; }

    public void AddExperience(int experience) => TotalExperience += experience;
}
