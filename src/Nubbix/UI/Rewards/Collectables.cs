using System.Numerics;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;

namespace Nubbix.UI.Rewards;

public sealed class FoodCollectable(IReadOnlyList<FoodConfig> foods) : CollectableObjectFlyToProperty(PropertyType.Satiety, foods.Count)
{
    protected override string PresenterType => "food";

    public override RectNode Template() => Build(foods.Select(food => food.FoodSprite),
        foods is [var one] ? Title(one.FoodNameLocalizationKey) : Title("reward/foods", new { count = foods.Count }), "reward/yummy");
}

public sealed class SoapCollectable(IReadOnlyList<SoapConfig> soaps) : CollectableObjectFlyToProperty(PropertyType.Hygiene, soaps.Count)
{
    protected override string PresenterType => "soap";

    public override RectNode Template() => Build(soaps.Select(soap => soap.SoapSprite),
        soaps is [var one] ? Title(one.SoapNameLocalizationKey) : Title("reward/soaps", new { count = soaps.Count }), "reward/splash");
}

/// <summary>What foods are melted from; the name is that of the only one.</summary>
public sealed class SubstanceCollectable(IReadOnlyList<FoodConfig> foods, string name) : CollectableObjectFlyToProperty(PropertyType.Satiety, foods.Count)
{
    protected override string PresenterType => "substance";

    public override RectNode Template() => Build(foods.Select(food => food.SubstanceSprite),
        foods.Count == 1 ? Title("reward/substance", new { name }) : Title("reward/substances", new { count = foods.Count }), "reward/yummy");
}

/// <summary>Eggs, and how many there are now. The name counts only if all are of one kind.</summary>
public sealed class LootBoxCollectable(IReadOnlyList<LootBoxConfig> boxes, string name) : CollectableObject(boxes.Count)
{
    protected override string PresenterType => "loot_box";

    public override RectNode Template()
    {
        var all = new LootBoxAmountPanel().Template();
        all.AnchoredPosition = new Vector2(230, 493);
        return boxes.Distinct().Count() > 1
            ? Build(GiftPicture.Of(boxes.Select(box => box.LootBoxSprite)), Title("reward/eggs", new { count = boxes.Count }), "reward/great", all)
            : Build(GiftPicture.Of(Heap), Title("reward/several", new { name, count = boxes.Count }), "reward/great", all);
    }

    private string Heap => boxes.Count switch
    {
        >= 5 => boxes[0].LootBoxSpriteLarge,
        >= 3 => boxes[0].LootBoxSpriteMedium,
        _ => boxes[0].LootBoxSprite,
    };
}

public sealed class ExperienceCollectable(int amount) : CollectableObject(1)
{
    protected override string PresenterType => "exp";
    public override RectNode Template() => Build(GiftPicture.Of("pictures/things/level"), Title("reward/experience", new { amount }), "reward/great");
}

/// <summary>Energy for the garden.</summary>
public sealed class GardenActionCollectable(int amount) : CollectableObject(1)
{
    protected override string PresenterType => "garden_action";
    public override RectNode Template() => Build(GiftPicture.Of("pictures/things/sun"), Title("reward/garden-energy", new { amount }), "reward/great");
}

public sealed class GardenToolsCollectable(string name, int count) : CollectableObject(1)
{
    protected override string PresenterType => "garden_tools";
    public override RectNode Template() => Build(GiftPicture.Of("pictures/things/gift"), Title("reward/several", new { name, count }), "reward/great");
}
