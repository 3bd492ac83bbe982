using System.Numerics;
using Nubbix.Game.Vivarok.Audio;
using Nubbix.Game.Vivarok.Audio.Phrases;

namespace Nubbix.Game.Services.Foods;

/// <summary>A visual effect to spawn on the pet.</summary>
public sealed record VFXSetup(Func<Node> Prefab)
{
    public Vector3 Offset { get; init; }
    public float ScaleCoef { get; init; } = 1;
}

/// <summary>The pet's reaction to a food: animation, effects and sounds. Durations are in seconds.</summary>
public sealed record FoodReactionConfig(FoodType FoodType, ReactionType ReactionType, float Duration)
{
    private readonly float _animationDuration;

    public string AnimationTrigger { get; } = $"FoodReaction_{ReactionType}";

    /// <summary>Length of the animation in seconds; equals Duration unless set.</summary>
    public float AnimationDuration
    {
        get => _animationDuration == 0 ? Duration : _animationDuration;
        init => _animationDuration = value;
    }

    public VFXSetup? VFX { get; init; }
    public VFXSetup? VFXEmoji { get; init; }
    public AudioReactionSetup? AudioClipSetup { get; init; }

    /// <summary>One of these clips may play when the reaction has ended.</summary>
    public IReadOnlyList<AudioReactionSetup> AfterFeedAudioClipSetups { get; init; } = [];
}

public sealed record FoodReactionConfigsSet(IReadOnlyList<FoodReactionConfig> Configs)
{
    public FoodReactionConfig GetConfigByFoodType(FoodType foodType) =>
        Configs.FirstOrDefault(config => config.FoodType == foodType) ?? throw new ArgumentException($"No reaction is configured for {foodType}", nameof(foodType));
}

public static class FoodReactionConfigsSetInstaller
{
    public static void Install(Container container, FoodReactionConfigsSet set) => container.Value(set);
}
