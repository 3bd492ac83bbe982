using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Rarity;

namespace Nubbix.Game.Services.LootBoxes.Opening;

/// <summary>Rolls a rarity, then picks a reward of that rarity from those that the subclass offers.</summary>
public abstract class LootBoxRewardsProviderBase(IRarityService rarities, Random random)
{
    private static readonly RarityType[] FromCommonest = Enum.GetValues<RarityType>();

    /// <summary>All rarities, and null for no reward.</summary>
    private static readonly RarityType?[] DefaultRange = [.. FromCommonest, null];

    private RarityType?[] _rarityRange = DefaultRange;

    protected IRarityService Rarities => rarities;

    /// <summary>Limits the rarity roll to these rarities, so that it always yields one of them. Null restores the default.</summary>
    public void SetRarityRange(IReadOnlyList<RarityType>? rarityRange)
    {
        if (rarityRange?.Distinct().Count() < rarityRange?.Count)
            throw new ArgumentException("A rarity is listed twice", nameof(rarityRange));
        _rarityRange = rarityRange is null ? DefaultRange : [.. rarityRange];
    }

    /// <summary>Returns a random reward; null if the roll yields no rarity or no reward has the rolled rarity.</summary>
    public LevelReward? GetReward() => DrawRarity() is { } rarity ? SelectReward(rarity) : null;

    /// <summary>Returns a reward of the lowest rarity that has one, without a rarity roll.</summary>
    public LevelReward? GetCommonestReward() => FromCommonest.Select(SelectReward).FirstOrDefault(reward => reward is not null);

    protected abstract LevelReward? SelectReward(RarityType rarityType);

    protected T? PickOne<T>(IEnumerable<T> choices) where T : class => choices.ToArray() is { Length: > 0 } all ? all[random.Next(all.Length)] : null;

    private RarityType? DrawRarity()
    {
        var draw = random.Range(1, _rarityRange.Sum(rarities.GetRarityWeight));
        foreach (var outcome in _rarityRange)
        {
            draw -= rarities.GetRarityWeight(outcome);
            if (draw <= 0)
                return outcome;
        }
        return RarityType.Common;
    }
}
