using System.Numerics;
using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.UI.MiniGames;

/// <summary>Small pictures of what a play has brought: one for each thing, which says how many there are.</summary>
public sealed class MiniGamePresentsBuilder(Container container, Localization texts)
{
    private const float PopUpDelay = 0.12f;

    /// <summary>Experience first, for every play brings some.</summary>
    public IReadOnlyList<RectNode> GetCollectables(LevelRewards rewards) =>
        [.. rewards.Rewards.OrderBy(reward => reward is not ExperienceLevelReward).Select(reward => reward.View(container)).OfType<RewardView>().GroupBy(view => view).Select(View)];

    private RectNode View(IGrouping<RewardView, RewardView> same, int index)
    {
        var picture = new RectNode("Picture", new Image { Picture = same.Key.Picture, KeepsAspect = true },
            new ComponentScaleAnimation { Duration = 0.5f, Delay = index * PopUpDelay }) { SizeDelta = new Vector2(116), AnchoredPosition = new Vector2(0, 22) };
        var amount = Caption.Template("reward/several", new Label { Size = 28, Color = Look.Ink, Fits = true }, new { name = texts.Get(same.Key.NameKey, same.Key.Tokens), count = same.Count() });
        amount.Anchor = new Vector2(0.5f, 0);
        (amount.SizeDelta, amount.AnchoredPosition) = (new Vector2(168, 38), new Vector2(0, 20));
        return new RectNode("Gift", picture, amount);
    }
}
