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
            .Select(count => new Gift("pictures/things/level", "result/experience", new { count }));
        IEnumerable<(string Picture, string Name)> things =
        [
            .. gifts.OfType<FoodLevelReward>().Select(reward => Config(reward.FoodType)).Select(food => (food.FoodSprite, food.FoodNameLocalizationKey)),
            .. gifts.OfType<SubstanceLevelReward>().Select(reward => Config(reward.FoodType)).Select(food => (food.SubstanceSprite, food.FoodNameLocalizationKey)),
            .. gifts.OfType<SoapLevelReward>().Select(reward => soaps.SoapConfigs.First(soap => soap.Type == reward.SoapType)).Select(soap => (soap.SoapSprite, soap.SoapNameLocalizationKey)),
        ];
        var counted = things.GroupBy(thing => thing).Select(same => new Gift(same.Key.Picture, "reward/several", new { name = texts.Get(same.Key.Name), count = same.Count() }));
        return [.. experience.Concat(counted).Select(View)];
    }

    private FoodConfig Config(FoodType type) => foods.FoodConfigs.First(food => food.Type == type);

    private static RectNode View(Gift gift, int index)
    {
        var picture = new RectNode("Picture", new Image { Picture = gift.Picture, KeepsAspect = true },
            new ComponentScaleAnimation { Duration = 0.5f, Delay = index * PopUpDelay }) { SizeDelta = new Vector2(116), AnchoredPosition = new Vector2(0, 22) };
        var amount = Caption.Template(gift.Key, new Label { Size = 28, Color = Look.Ink, Fits = true }, gift.Tokens);
        amount.Anchor = new Vector2(0.5f, 0);
        (amount.SizeDelta, amount.AnchoredPosition) = (new Vector2(168, 38), new Vector2(0, 20));
        return new RectNode("Gift", picture, amount);
    }

    private sealed record Gift(string Picture, string Key, object Tokens);
}
