namespace Workshop.Sounds;

/// <summary>Every sound of the game.</summary>
public static class SoundRecipes
{
    public static IReadOnlyList<SoundRecipe> All { get; } =
    [
        .. Tunes.All,
        .. Phrases.All,
        .. Meals.All,
        .. Squishes.All,
        .. Bedtime.All,
        .. Taps.All,
        .. Rewards.All,
    ];
}
