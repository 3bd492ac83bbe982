/*
 * Defines the concrete reward cards, which differ in picture, title, button text and analytics
 * type. Food, soap and substance cards fly into a gauge when collected, while the others are
 * marked as collected at once. Where a card uses CountedTitle, gifts that all share one view are
 * titled with the name and count, and mixed gifts with the card's own text and the count alone.
 */
using System.Text.Json;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Properties;

namespace Nubbix.UI.Rewards;

public sealed class FoodCollectable(IReadOnlyList<Gift> foods, string name) : CollectableObjectFlyToProperty(PropertyType.Satiety, foods)
{
    /// <summary>
    /// Build also uses this value as the name of the card's root node.
    /// </summary>
    protected override string PresenterType => "food";
    public override RectNode Template() => Build(CountedTitle("reward/foods", name), "reward/yummy");
}

public sealed class SoapCollectable(IReadOnlyList<Gift> soaps, string name) : CollectableObjectFlyToProperty(PropertyType.Hygiene, soaps)
{
    protected override string PresenterType => "soap";
    public override RectNode Template() => Build(CountedTitle("reward/soaps", name), "reward/splash");
}

/// <summary>Reward card for substances (foods in jelly).</summary>
public sealed class SubstanceCollectable(IReadOnlyList<Gift> foods, string name) : CollectableObjectFlyToProperty(PropertyType.Satiety, foods)
{
    /// <summary>
    /// Kept apart from "food" in analytics, though both cards fill the satiety gauge.
    /// </summary>
    protected override string PresenterType => "substance";
    public override RectNode Template() => Build(CountedTitle("reward/substances", name), "reward/yummy");
}

public sealed class LootBoxCollectable(IReadOnlyList<Gift> gifts, LootBoxConfig first, string name) : CollectableObject(gifts)
{
    protected override string PresenterType => "loot_box";

    /// <summary>
    /// Three gifts with one view get the config's picture for a count of 3. Gifts with different
    /// views are shown by their own pictures, and then the config isn't used.
    /// </summary>
    public override RectNode Template() => Build(
        Gifts.DistinctBy(gift => gift.View).Count() == 1 ? GiftPicture.Of(first.PictureOf(Gifts.Count)) : GiftPicture.Of(Gifts.Select(gift => gift.View.Picture)),
        CountedTitle("reward/eggs", name), "reward/great");
}

/// <summary>Card for garden tools of one kind. Unlike the other cards, it also shows a count of 1.</summary>
public sealed class GardenToolsCollectable(IReadOnlyList<Gift> same, string name) : CollectableObject(same)
{
    protected override string PresenterType => "garden_tools";
    /// <summary>
    /// Only the first gift's picture is read, so the list must not be empty and its gifts should
    /// look alike.
    /// </summary>
    public override RectNode Template() => Build(GiftPicture.Of(Gifts[0].View.Picture), Title("reward/tools", new { name, count = Gifts.Count }), "reward/great");
}

/// <summary>Card for any other gift.</summary>
public sealed class PlainCollectable(Gift gift) : CollectableObject([gift])
{
    /// <summary>
    /// Experience rewards report "exp" whatever their type. For others the type's text is
    /// converted, so "LootBox" would become "loot_box".
    /// </summary>
    protected override string PresenterType => Gifts[0].Reward is ExperienceLevelReward ? "exp" : JsonNamingPolicy.SnakeCaseLower.ConvertName($"{Gifts[0].Reward.Type}");
    public override RectNode Template() => Build(GiftPicture.Of(Gifts[0].View.Picture), Title(Gifts[0].View), "reward/great");
}
