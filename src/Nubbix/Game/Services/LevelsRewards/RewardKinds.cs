using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.LevelsRewards;

public sealed class FoodLevelReward : LevelReward
{
    public FoodType FoodType { get; set; }
    public override RewardType Type => RewardType.Food;
    protected internal override string? Value { get => FoodType.ToString(); protected set => FoodType = Named<FoodType>(value); }
}

public sealed class SoapLevelReward : LevelReward
{
    public SoapType SoapType { get; set; }
    public override RewardType Type => RewardType.Soap;
    protected internal override string? Value { get => SoapType.ToString(); protected set => SoapType = Named<SoapType>(value); }
}

public sealed class CustomizationLevelReward : LevelReward
{
    public string? ItemId { get; set; }
    public override RewardType Type => RewardType.Customization;
    protected internal override string? Value { get => ItemId; protected set => ItemId = value; }
}

public sealed class ExperienceLevelReward : LevelReward
{
    public int Experience { get; set; }
    public override RewardType Type => RewardType.Experience;
    protected internal override string? Value { get => Text(Experience); protected set => Experience = Number(value); }
}

/// <summary>Energy for the garden.</summary>
public sealed class GardenActionReward : LevelReward
{
    public int Amount { get; set; }
    public override RewardType Type => RewardType.GardenAction;
    protected internal override string? Value { get => Text(Amount); protected set => Amount = Number(value); }
}

/// <summary>What a food is melted from.</summary>
public sealed class SubstanceLevelReward : LevelReward
{
    public FoodType FoodType { get; set; }
    public override RewardType Type => RewardType.Substance;
    protected internal override string? Value { get => FoodType.ToString(); protected set => FoodType = Named<FoodType>(value); }
}

/// <summary>A game that the player may play from now on.</summary>
public sealed class MiniGameReward : LevelReward
{
    public MiniGameType? MiniGameId { get; set; }
    public override RewardType Type => RewardType.MiniGame;

    // a later version may have had other games
    protected internal override string? Value
    {
        get => MiniGameId?.ToString();
        protected set => MiniGameId = Enum.TryParse<MiniGameType>(value, out var game) && Enum.IsDefined(game) ? game : MiniGameId;
    }
}

public sealed class LootBoxLevelReward : LevelReward
{
    public LootBoxType LootBoxType { get; set; }
    public override RewardType Type => RewardType.LootBox;
    protected internal override string? Value { get => LootBoxType.ToString(); protected set => LootBoxType = Named<LootBoxType>(value); }
}

/// <summary>What makes up for an item that the player has already.</summary>
public sealed class DuplicateCustomizationLevelReward : LevelReward
{
    public DuplicateCustomizationConfig? Config { get; set; }
    public override RewardType Type => RewardType.DuplicateCustomization;

    protected internal override string? Value
    {
        get => Config?.ToJson();
        protected set => Config = ParameterVariant.Read<DuplicateCustomizationConfig>(value ?? throw new FormatException("There is no item"));
    }
}

public sealed class GardenToolLevelReward : LevelReward
{
    public GardenToolType ToolType { get; set; }
    public override RewardType Type => RewardType.GardenTools;
    protected internal override string? Value { get => ToolType.ToString(); protected set => ToolType = Named<GardenToolType>(value); }
}
