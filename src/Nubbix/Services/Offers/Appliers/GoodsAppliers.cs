using System.Text.Json.Serialization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Services.Offers.Appliers;

/// <summary>Base class of appliers that add items to the saved reward queue.</summary>
public abstract class GoodsApplier(ILevelsRewardsService rewards) : IFeatureApplier
{
    /// <summary>Limit on item counts, so that a typo in the config can't exhaust memory.</summary>
    private const int MaxCount = 1000;

    public abstract void SetValue(string value);
    protected abstract IEnumerable<LevelReward> Choose();

    public void Apply()
    {
        var goods = new LevelRewards();
        goods.Rewards.AddRange(Choose());
        rewards.EnqueueRewardConfigFromCustomRewards(goods);
    }

    protected static int Number(string text) => Checked(text == "" ? 0 : int.Parse(text));
    protected static int Checked(int count) => count is >= 0 and <= MaxCount ? count : throw new InvalidDataException($"The item count {count} is out of range");
}

/// <summary>Grants a fixed list of item types and counts. Unlike elsewhere in the config, the names of the types are case-sensitive.</summary>
public abstract class CountedGoodsApplier<T>(ILevelsRewardsService rewards, Func<T, LevelReward> give) : GoodsApplier(rewards) where T : struct, Enum
{
    private List<(T Type, int Count)> _goods = [];

    /// <summary>Count is text, because a missing number would read as 0 instead of being rejected.</summary>
    private sealed record TypeCount([property: JsonConverter(typeof(AnyText))] string Type, [property: JsonConverter(typeof(AnyText))] string Count);

    public override void SetValue(string value)
    {
        _goods = [.. ParameterVariant.Read<List<TypeCount>>(value).Select(goods => (LevelReward.Named<T>(goods.Type), Number(goods.Count)))];
        Checked(_goods.Sum(goods => goods.Count));
    }

    protected override IEnumerable<LevelReward> Choose() => _goods.SelectMany(goods => Enumerable.Range(0, goods.Count).Select(_ => give(goods.Type)));
}

/// <summary>Grants a number of items, each picked at random from one list.</summary>
public abstract class DrawnGoodsApplier<T>(ILevelsRewardsService rewards, Random random, Func<T, LevelReward> give) : GoodsApplier(rewards)
{
    private IReadOnlyList<T> _types = [];
    private int _count;

    public override void SetValue(string value)
    {
        (_types, _count) = ReadDraw(value);
        if (_types.Count == 0 && Checked(_count) > 0)
            throw new InvalidDataException("There is nothing to draw from");
    }

    protected abstract (IReadOnlyList<T> Types, int Count) ReadDraw(string value);

    protected override IEnumerable<LevelReward> Choose() => Enumerable.Range(0, _count).Select(_ => give(_types[random.Next(_types.Count)]));
}

public sealed class FoodsApplier(ILevelsRewardsService rewards) : CountedGoodsApplier<FoodType>(rewards, type => new FoodLevelReward { FoodType = type });

public sealed class SubstancesApplier(ILevelsRewardsService rewards) : CountedGoodsApplier<FoodType>(rewards, type => new SubstanceLevelReward { FoodType = type });

public sealed class LootBoxApplier(ILevelsRewardsService rewards) : CountedGoodsApplier<LootBoxType>(rewards, type => new LootBoxLevelReward { LootBoxType = type });

public sealed class RandomFoodApplier(ILevelsRewardsService rewards, Random random)
    : DrawnGoodsApplier<FoodType>(rewards, random, type => new FoodLevelReward { FoodType = type })
{
    protected override (IReadOnlyList<FoodType>, int) ReadDraw(string value) => ParameterVariant.Read<RandomFood>(value) is var draw ? (draw.FoodTypes, Checked(draw.Count)) : default;
}

public sealed class RandomSoapApplier(ILevelsRewardsService rewards, Random random)
    : DrawnGoodsApplier<SoapType>(rewards, random, type => new SoapLevelReward { SoapType = type })
{
    protected override (IReadOnlyList<SoapType>, int) ReadDraw(string value) => ParameterVariant.Read<RandomSoap>(value) is var draw ? (draw.SoapTypes, Checked(draw.Count)) : default;
}

public sealed class RandomLootBoxApplier(ILevelsRewardsService rewards, Random random)
    : DrawnGoodsApplier<LootBoxType>(rewards, random, type => new LootBoxLevelReward { LootBoxType = type })
{
    protected override (IReadOnlyList<LootBoxType>, int) ReadDraw(string value) => ParameterVariant.Read<RandomLootBox>(value) is var draw ? (draw.LootBoxTypes, Checked(draw.Count)) : default;
}

/// <summary>Grants a number of random foods of any type.</summary>
public sealed class FoodSetApplier(ILevelsRewardsService rewards, Random random)
    : DrawnGoodsApplier<FoodType>(rewards, random, type => new FoodLevelReward { FoodType = type })
{
    protected override (IReadOnlyList<FoodType>, int) ReadDraw(string value) => (Enum.GetValues<FoodType>(), Number(value));
}

public sealed class SoapSetApplier(ILevelsRewardsService rewards, Random random)
    : DrawnGoodsApplier<SoapType>(rewards, random, type => new SoapLevelReward { SoapType = type })
{
    protected override (IReadOnlyList<SoapType>, int) ReadDraw(string value) => (Enum.GetValues<SoapType>(), Number(value));
}

/// <summary>Grants fertilizer and water in equal parts, or only water if the player has unlimited fertilizer.</summary>
public sealed class GardenToolsSetApplier(ILevelsRewardsService rewards, IGardenToolService tools) : GoodsApplier(rewards)
{
    private int _pairs;

    public override void SetValue(string value) => _pairs = Number(value) / 2;

    protected override IEnumerable<LevelReward> Choose()
    {
        var first = tools.GetToolRecord(GardenToolType.Fertilizer) is { IsInfiniteTool: true } ? GardenToolType.WateringCan : GardenToolType.Fertilizer;
        for (var i = 0; i < _pairs; i++)
        {
            yield return new GardenToolLevelReward { ToolType = first };
            yield return new GardenToolLevelReward { ToolType = GardenToolType.WateringCan };
        }
    }
}
