using System.Numerics;
using Nubbix.Game.Vivarok.Audio;
using Nubbix.Game.Vivarok.Audio.Phrases;

namespace Nubbix.Game.Services.Foods;

/// <summary>An effect to put on the pet.</summary>
public sealed record VFXSetup(Func<Node> Prefab)
{
    public Vector3 Offset { get; init; }
    public float ScaleCoef { get; init; } = 1;
}

/// <summary>What the pet does and says about a food.</summary>
public sealed record FoodReactionConfig(FoodType FoodType, ReactionType ReactionType, float Duration)
{
    private readonly float _animationDuration;

    public string AnimationTrigger { get; } = $"FoodReaction_{ReactionType}";

    /// <summary>As long as the whole reaction unless given.</summary>
    public float AnimationDuration
    {
        get => _animationDuration == 0 ? Duration : _animationDuration;
        init => _animationDuration = value;
    }

    public VFXSetup? VFX { get; init; }
    public VFXSetup? VFXEmoji { get; init; }
    public AudioReactionSetup? AudioClipSetup { get; init; }

    /// <summary>One of them is said when the food has been swallowed.</summary>
    public IReadOnlyList<AudioReactionSetup> AfterFeedAudioClipSetups { get; init; } = [];
}

public sealed record FoodReactionConfigsSet(IReadOnlyList<FoodReactionConfig> Configs)
{
    public FoodReactionConfig GetConfigByFoodType(FoodType foodType) =>
        Configs.FirstOrDefault(config => config.FoodType == foodType) ?? throw new ArgumentException($"The pet has no opinion about {foodType}", nameof(foodType));
}

public static class FoodReactionConfigsSetInstaller
{
    public static void Install(Container container, FoodReactionConfigsSet set) => container.Value(set);
}
