namespace Nubbix.Game.Services.Properties.Modifiers;

public static class ModifiersTags
{
    public const string MoodBase = "MT/MOOD_BASE";
    public const string SatietyBase = "MT/SATIETY_BASE";
    public const string HygieneBase = "MT/HYGIENE_BASE";
    public const string CleaningBase = "MT/CLEANING_BASE";
    public const string WashingBase = "MT/WASHING_BASE";
    public const string EnergyBase = "MT/ENERGY_BASE";

    /// <summary>Marks modifiers that exist while the pet sleeps.</summary>
    public const string Sleeping = "MT/SLEEPING";

    /// <summary>Marks modifiers that end with the session: the next start applies them for the time that the game was closed, and then removes them.</summary>
    public const string DestroyOnRestart = "MT/DESTROY_ON_RESTART";
}
