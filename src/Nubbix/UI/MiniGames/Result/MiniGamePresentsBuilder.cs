using System.Numerics;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.MiniGames;

/// <summary>Builds the icons of a round's rewards: one per item, with a count.</summary>
public sealed class MiniGamePresentsBuilder(Container container, Localization texts)
{
    private const float AppearTime = 0.5f;

    /// <summary>The kinds that have an icon, in their order. All others are only shown on the reward screen.</summary>
    private static readonly RewardType[] Shown = [RewardType.Experience, RewardType.Food, RewardType.Substance, RewardType.Soap];

    /// <summary>Groups equal rewards and builds their icons.</summary>
    public IReadOnlyList<RectNode> GetCollectables(LevelRewards rewards) =>
        [.. rewards.Rewards.Where(reward => Shown.Contains(reward.Type)).OrderBy(reward => Array.IndexOf(Shown, reward.Type))
            .GroupBy(reward => reward.View(container)).Where(same => same.Key is not null).Select(same => same.First() is ExperienceLevelReward
                ? View(same.Key! with { NameKey = "result/experience" }, count: 1)
                : View(same.Key!, same.Count()))];

    private RectNode View(RewardView view, int count)
    {
        var picture = new RectNode("Picture", new Image { Picture = view.Picture, KeepsAspect = true },
            new ComponentScaleAnimation { Duration = AppearTime }) { SizeDelta = new Vector2(116), AnchoredPosition = new Vector2(0, 22) };
        var amount = Caption.Template("reward/several", new Label { Size = 28, Color = Look.Ink, Fits = true }, new { name = texts.Get(view.NameKey, view.Tokens), count });
        amount.Anchor = new Vector2(0.5f, 0);
        (amount.SizeDelta, amount.AnchoredPosition) = (new Vector2(168, 38), new Vector2(0, 20));
        return new RectNode("Gift", new CanvasGroup(), new ComponentFadeAnimation { Duration = AppearTime, Ease = Ease.OutQuad }, picture, amount);
    }
}
