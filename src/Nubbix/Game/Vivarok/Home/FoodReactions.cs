/*
 * Maps each food to a ReactionType and expands that into a complete reaction: effects, an eating
 * sound and four phrases to follow. Create is the entry point, and its local function Reaction
 * builds one config for each entry of Taste. Visual effects are passed as factories, so their
 * nodes are made only when a reaction asks for them, while the audio clips are loaded during
 * Create.
 */
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Vivarok.Audio;
using Nubbix.Game.Vivarok.Audio.Phrases;

namespace Nubbix.Game.Vivarok.Home;

/// <summary>Defines the pet's reaction to each food, with its effects and sounds.</summary>
public static class FoodReactions
{
    /// <summary>
    /// A food that is missing here gets no config at all, since Create goes through these entries
    /// and not through the FoodType enum.
    /// </summary>
    private static readonly Dictionary<FoodType, ReactionType> Taste = new()
    {
        [FoodType.Cake] = ReactionType.Incredible,
        [FoodType.Burger] = ReactionType.Incredible,
        [FoodType.Pancake] = ReactionType.Incredible,
        [FoodType.Apple] = ReactionType.Good,
        [FoodType.Banana] = ReactionType.Good,
        [FoodType.Bacon] = ReactionType.Good,
        [FoodType.Chicken] = ReactionType.Good,
        [FoodType.Hotdog] = ReactionType.Good,
        [FoodType.Carrot] = ReactionType.Bad,
        [FoodType.Tomato] = ReactionType.Bad,
        [FoodType.Pepper] = ReactionType.Worst,
        [FoodType.Worm] = ReactionType.Worst,
    };

    public static FoodReactionConfigsSet Create(Content content)
    {
        return new([.. Taste.Select(taste => Reaction(taste.Key, taste.Value))]);

        // Apple, for example, is Good: it gets 2.4, no VFX, hearts at 0.7 scale, the clip
        // sounds/food/good and the phrases tasty-1 to tasty-4. The phrase choice compares enum
        // values, so the declaration order of ReactionType decides who gets "tasty".
        FoodReactionConfig Reaction(FoodType food, ReactionType reaction) => new(food, reaction, reaction switch
        {
            ReactionType.Incredible => 2.8f,
            ReactionType.Worst => 3,
            _ => 2.4f,
        })
        {
            VFX = reaction switch
            {
                ReactionType.Incredible => new(() => PetEffects.Stars(content)) { Offset = new(0, 3.2f, -1.5f) },
                ReactionType.Worst => new(() => PetEffects.Drops(content)),
                _ => null,
            },
            VFXEmoji = reaction switch
            {
                ReactionType.Incredible => new(() => PetEffects.Hearts(content)) { Offset = new(0, 0.8f, 0) },
                ReactionType.Good => new(() => PetEffects.Hearts(content)) { ScaleCoef = 0.7f },
                ReactionType.Bad => new(() => PetEffects.Drops(content)) { ScaleCoef = 0.8f },
                _ => null,
            },
            AudioClipSetup = new(content.Load<AudioClip>($"sounds/food/{reaction.ToString().ToLowerInvariant()}")) { AudioClipDelay = 0.3f },
            AfterFeedAudioClipSetups = [.. Enumerable.Range(1, 4).Select(number =>
                new AudioReactionSetup(content.Load<AudioClip>($"sounds/pet/phrase/{(reaction <= ReactionType.Good ? "tasty" : "yuck")}-{number}")))],
        };
    }
}
