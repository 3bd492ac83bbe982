using System.Numerics;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Washing;

namespace Nubbix.UI.MiniGames;

/// <summary>Small pictures of what a play has brought: one for each thing, which says how many there are.</summary>
public sealed class MiniGamePresentsBuilder(FoodConfigSet foods, SoapConfigSet soaps, Localization texts)
{
    private const float PopUpDelay = 0.12f;

    /// <summary>Other gifts than these don't come from playing.</summary>
    public IReadOnlyList<RectNode> GetCollectables(LevelRewards rewards)
    {
        var gifts = rewards.Rewards;
        var experience = gifts.OfType<ExperienceLevelReward>().Select(reward => reward.Experience).Distinct()
            .Select(count => ("pictures/things/level", "result/experience", (object)new { count }));
        var food = Count(gifts.OfType<FoodLevelReward>(), reward => Config(reward.FoodType), config => (config.FoodSprite, config.FoodNameLocalizationKey));
        var substances = Count(gifts.OfType<SubstanceLevelReward>(), reward => Config(reward.FoodType), config => (config.SubstanceSprite, config.FoodNameLocalizationKey));
        var soap = Count(gifts.OfType<SoapLevelReward>(), reward => soaps.SoapConfigs.First(config => config.Type == reward.SoapType), config => (config.SoapSprite, config.SoapNameLocalizationKey));
        return [.. experience.Concat(food).Concat(substances).Concat(soap).Select(View)];
    }

    private FoodConfig Config(FoodType type) => foods.FoodConfigs.First(food => food.Type == type);

    private IEnumerable<(string Picture, string Key, object Tokens)> Count<TReward, TConfig>(
        IEnumerable<TReward> rewards, Func<TReward, TConfig> configOf, Func<TConfig, (string Picture, string NameKey)> lookOf) =>
        rewards.GroupBy(configOf).Select(same => (lookOf(same.Key).Picture, "reward/several", (object)new { name = texts.Get(lookOf(same.Key).NameKey), count = same.Count() }));

    private static RectNode View((string Picture, string Key, object Tokens) gift, int index)
    {
        var picture = new RectNode("Picture", new Image { Picture = gift.Picture, KeepsAspect = true, IsTouchable = false },
            new ComponentScaleAnimation { Duration = 0.5f, Delay = index * PopUpDelay }) { SizeDelta = new Vector2(116), AnchoredPosition = new Vector2(0, 22) };
        var amount = Caption.Template(gift.Key, new Label { Size = 28, Color = Look.Ink, Fits = true }, gift.Tokens);
        amount.Anchor = new Vector2(0.5f, 0);
        (amount.SizeDelta, amount.AnchoredPosition) = (new Vector2(168, 38), new Vector2(0, 20));
        return new RectNode("Gift", picture, amount);
    }
}
